package kr.nuvico.app;

import java.io.IOException;
import okhttp3.MediaType;
import okhttp3.OkHttpClient;
import okhttp3.Request;
import okhttp3.RequestBody;
import okio.BufferedSink;

/** What a request carries. Where only the answer was lost, the network library would send it again by itself. */
final class SentOnce extends RequestBody {
  private final RequestBody body;

  private SentOnce(RequestBody body) {
    this.body = body;
  }

  static void watch(OkHttpClient.Builder client) {
    client.addInterceptor(
        chain -> {
          Request request = chain.request();
          RequestBody body = request.body();
          if (body == null) return chain.proceed(request);
          return chain.proceed(
              request.newBuilder().method(request.method(), new SentOnce(body)).build());
        });
  }

  @Override
  public boolean isOneShot() {
    return true;
  }

  @Override
  public MediaType contentType() {
    return body.contentType();
  }

  @Override
  public long contentLength() throws IOException {
    return body.contentLength();
  }

  @Override
  public void writeTo(BufferedSink sink) throws IOException {
    body.writeTo(sink);
  }
}
