import { FieldRow } from '../../ui/form/FieldRow';

interface Names {
  name: string;
  branch: string;
}

interface Props {
  names: Names;
  update: (change: Partial<Names>) => void;
  /** The placeholder for the branch. */
  branchHint?: string;
  autoFocus?: boolean;
}

/** The fields for the name and branch of a place in one language. */
export const NameRows = ({ names: { name, branch }, update, branchHint, autoFocus }: Props) => (
  <>
    <FieldRow
      label="장소명"
      isMandatory
      value={name}
      onChangeText={text => update({ name: text })}
      placeholder="장소 이름을 적어주세요"
      enablesReturnKeyAutomatically
      autoFocus={autoFocus}
    />
    <FieldRow
      label="지점"
      value={branch}
      onChangeText={text => update({ branch: text })}
      placeholder={branchHint ?? '지점명을 적어주세요.(명동점 등)'}
      enablesReturnKeyAutomatically
    />
  </>
);
