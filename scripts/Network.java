package kr.nuvico.app;

import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.IOException;
import java.net.Inet6Address;
import java.net.InetAddress;
import java.net.UnknownHostException;
import java.util.ArrayList;
import java.util.Collections;
import java.util.Comparator;
import java.util.List;
import java.util.concurrent.TimeUnit;
import okhttp3.ConnectionPool;
import okhttp3.Dns;
import okhttp3.Interceptor;
import okhttp3.MediaType;
import okhttp3.OkHttpClient;
import okhttp3.Protocol;
import okhttp3.Request;
import okhttp3.RequestBody;
import okhttp3.Response;
import okio.BufferedSink;

/** The HTTP client for the app's server and for photos. */
final class Network {
  static OkHttpClient makeClient() {
    return OkHttpClientProvider.createClientBuilder()
        // With HTTP/2, all requests share one connection, and no timeout closes it. If it died, no request would get
        // through for a quarter of an hour, and a review that is being sent would not even fail.
        .protocols(Collections.singletonList(Protocol.HTTP_1_1))
        // A connection that has been idle for longer may be dead without notice, after a tunnel or with the Wi-Fi. Many
        // servers close one after five seconds, and a request that is sent at that moment gets lost.
        .connectionPool(new ConnectionPool(5, 4, TimeUnit.SECONDS))
        // Photos have no other timeout.
        .connectTimeout(10, TimeUnit.SECONDS)
        .readTimeout(10, TimeUnit.SECONDS)
        .dns(Network::findAddresses)
        .addInterceptor(Network::send)
        .build();
  }

  /** IPv4 first: on some Wi-Fi networks, IPv6 does not work, and a request would wait there until its timeout. */
  private static List<InetAddress> findAddresses(String host) throws UnknownHostException {
    List<InetAddress> addresses = new ArrayList<>(Dns.SYSTEM.lookup(host));
    addresses.sort(Comparator.comparing(Inet6Address.class::isInstance));
    return addresses;
  }

  private static Response send(Interceptor.Chain chain) throws IOException {
    Request request = chain.request();
    RequestBody body = request.body();
    if (body == null) return chain.proceed(request);
    return chain
        .withReadTimeout(0, TimeUnit.SECONDS) // the app has its own timeouts for responses
        .proceed(request.newBuilder().method(request.method(), new OneShotBody(body)).build());
  }

  /** A request body that is sent only once. If only the response was lost, OkHttp would send the request again. */
  private static final class OneShotBody extends RequestBody {
    private final RequestBody body;

    OneShotBody(RequestBody body) {
      this.body = body;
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
}
