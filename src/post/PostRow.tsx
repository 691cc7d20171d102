import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Photo } from '../ui/Photo';
import { PhotosBox } from '../ui/PhotosBox';
import { formatPreviewPostBody } from '../ui/PressableText';
import { RatingCapsule } from '../ui/RatingCapsule';
import { postBlock } from '../ui/styles/postBlock';
import { Text } from '../ui/Text';
import { Touchable } from '../ui/Touchable';
import type { PostRecord } from '../util/records';

/** A post in a list. */
export const PostRow = memo(function PostRow({ post }: { post: PostRecord }) {
  const { eid, user, body, photos, place, mode, rating, ratingOld } = post;
  return (
    <View style={postBlock.postRowOuterContainer}>
      <Touchable pressedStyle={null} onPress={() => nodeIndex.routes.showPostPage(eid, post)}>
        <View style={postBlock.profileContainer}>
          <Photo uri={user.profileImageThumbUrl} style={postBlock.profileImage} />
          <View style={[postBlock.postRowProfileTextContainer, styles.names]}>
            <Text numberOfLines={1} style={postBlock.postRowUserName}>
              {user.name}
            </Text>
            <Text numberOfLines={1} style={postBlock.userLogin}>
              @{user.login}
            </Text>
          </View>
          <RatingCapsule mode={mode} rating={rating} ratingOld={ratingOld} />
        </View>
        {body !== '' && <Text style={postBlock.postRowBody}>{formatPreviewPostBody(body)}</Text>}
      </Touchable>
      <PhotosBox
        post={post}
        photos={photos}
        place={place}
        user={user}
        style={postBlock.photosBox}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  names: { flex: 1 },
});
