using System.Buffers.Binary;

namespace Vantor.SDK.Tests;

/// <summary>Tests how the account SDK chooses servers, signs requests and reads answers, with a simulated gateway.</summary>
public sealed class RequestTests : IDisposable
{
    private readonly TestDevice _device = new();

    private Gateway Gateway => _device.Gateway;

    [Fact]
    public void Requests_with_special_characters_are_signed_correctly()
    {
        Gateway.Answers["/a"] = (200, "well");
        var parameters = new Dictionary<string, string> { ["blank"] = "", ["text"] = "1 + 1 = 2 & a/b:c~é漢\"%3a" };
        foreach (var (method, path) in ((RequestMethod, string)[])[(RequestMethod.GET, "/a?x=1"), (RequestMethod.POST, "/a"), (RequestMethod.PATCH, "/a")])
        {
            Assert.Equal((VantorError.NoneError, "well"), Call(method, path, parameters));
            Assert.Equal((parameters["text"], method == RequestMethod.GET ? "" : null), (Gateway.LastParameters["text"], Gateway.LastParameters["blank"])); // forms leave out empty values
            Assert.Equal((VantorError.NoneError, "well"), Call(method, path));
        }
        Gateway.Calls.Clear();
        Assert.Equal(VantorError.NoAddress, Call(RequestMethod.UPDATE, "/a").Error.Code); // HTTP has no method with this name, so nothing is sent
        Assert.Empty(Gateway.Calls);
    }

    [Fact]
    public void Form_has_several_parts_only_if_it_contains_files()
    {
        var client = new APIGatewayMultiLinkAPIBaseClient(VantorConfigurationManager.Configuration);
        foreach (var (files, expected) in (((string, string, byte[])[], string?)[])[([], "x y"), ([("file", "a.txt", [65])], null)])
        {
            _device.Finish(() => client.Send(new(HTTPRequest.Post, "/a") { Body = new HTTPMultipartFormDataRequestBody([new("b", "x y")], files) }));
            Assert.Equal(expected, Gateway.LastParameters["b"]); // the simulated gateway can't read a form with several parts
        }
    }

    [Fact]
    public void Unused_connection_counts_as_failed()
    {
        using var connection = new HTTPConnection(new(HTTPRequest.Get, Gateway.Address));
        Assert.Equal((-1, true, true), (connection.ResponseCode, connection.IsNetworkError, connection.IsHTTPError));
    }

    [Fact]
    public void Next_server_is_used_if_one_is_unreachable()
    {
        Gateway.Answers["/a"] = (200, "well");
        // Nothing answers at the first address. The second isn't called, because only servers on this device may be called without encryption.
        _device.Addresses.InsertRange(0, ["http://127.0.0.1:1", "http://publisher.example"]);
        Assert.Equal("well", Call(RequestMethod.GET, "/a").Text);
        // The account services are called through the gateway. From now on, only the address at which the gateway has answered is used.
        Assert.Equal([Gateway.Address], ServersFor(RuleType.APIGATEWAY));

        Gateway.Answers["/a"] = (500, "");
        Assert.Equal(VantorError.NoConnection, Call(RequestMethod.GET, "/a").Error.Code);
        Assert.Equal(2, Gateway.Calls.Count);
    }

    [Fact]
    public void Each_service_has_an_address_below_one_of_the_publishers_domains()
    {
        var context = ServiceURLMatcherContext.Current;
        // The publisher has two domains here: publisher.example and papers.example.
        Assert.Equal(
            ["https://policy.publisher.example/api/", "https://report.publisher.example", "http://push.publisher.example", "https://region.publisher.example", "http://verify.papers.example"],
            [
                new AgreementSigningServiceURLMatcher(context).URLWithURI("/api/"), new ReportInfoServiceURLMatcher(context).URL(), new PushServiceURLMatcher(context).URL(),
                new VantorCompliance().RiskManagement.ServiceUrlMatcher.URL(), new RealNameVerificationService().ServiceUrlMatcher.URL(),
            ]);
    }

    [Fact]
    public void Request_without_an_address_reports_an_error()
    {
        _device.Addresses.Clear();
        Assert.Equal(VantorError.NoAddress, Call(RequestMethod.GET, "").Error.Code);
    }

    /// <param name="rules">
    /// The servers in the app configuration. In [1, "host", 0], the 1 stands for HTTPS, and any other number for HTTP. The last number has no meaning, but
    /// must be there.
    /// </param>
    /// <param name="servers">The servers that are used; "own" stands for those in the game's own settings.</param>
    [Theory]
    [InlineData("""{"apis":{"v1":{"prefixes":[[1,"api.publisher.example",0],[0,"api.publisher.example",0],[1,"publisher.example.thief.example",0],[1],[0,"127.0.0.1:81",0]],"mode":"general"}}}""", "https://api.publisher.example http://127.0.0.1:81")]
    [InlineData("""{"apis":{"v1":{"prefixes":[[1,"thief.example",0]]}}}""", "own")]
    [InlineData("""{"apis":7}""", "own")]
    [InlineData("""{"ums_rr":{"prefixes":[{}]},"apis":{"v1":{"prefixes":[["?","a",0],[1,"b.publisher.example","?"],[1,"api.publisher.example",0]]}}}""", "https://api.publisher.example")]
    [InlineData("""{"apis":{"v1":{}},"apis":{}}""", "own")]
    [InlineData("""{"apis":{"v1":{"prefixes":[[1,"\u0378.publisher.example",0],[1,"api.publisher.example",0]]}}}""", "https://api.publisher.example")]
    [InlineData("no rules", "own")]
    public void App_configuration_can_only_name_the_publishers_servers(string rules, string servers)
    {
        var manager = ServiceURLBuilderManager.SharedInstance;
        manager.Init();
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new() { MetaData = rules }));
        Assert.Equal(servers == "own" ? Gateway.Address : servers, string.Join(' ', ServersFor(RuleType.APIGATEWAY)));
    }

    [Fact]
    public void Last_working_server_is_tried_first_next_time()
    {
        Assert.Equal("3 4 1 2", ServersAfterPicking("https://3.publisher.example", updatedAt: "7"));
        Assert.Equal("1 2 3 4", ServersAfterPicking("https://3.publisher.example", updatedAt: "8")); // a newer list of servers is used in its own order
    }

    [Fact]
    public void Failed_request_is_repeated_once_if_allowed()
    {
        const int noError = 0;
        foreach (var (status, mayRepeat, error) in ((int, bool, int)[])[(500, true, HTTPException.ServerError), (500, false, HTTPException.ServerError), (204, true, noError)])
        {
            Gateway.Calls.Clear();
            Gateway.Answers["/a"] = (status, "");
            var client = new APIGatewayMultiLinkAPIBaseClient(VantorConfigurationManager.Configuration);
            client.AddHTTPInterceptor(new APIVersionInterceptor("2.3")); // the only version that the simulated gateway accepts
            Assert.Equal(error, _device.Finish(async () =>
            {
                try
                {
                    await client.Send(new(HTTPRequest.Get, "/a") { Config = new(ShouldRetry: mayRepeat) });
                    return noError;
                }
                catch (HTTPException failure)
                {
                    return failure.Error;
                }
            }));
            Assert.Equal(status == 500 && mayRepeat ? 2 : 1, Gateway.Calls.Count);
        }
    }

    [Fact]
    public void Some_methods_return_status_304_and_others_report_it_as_an_error()
    {
        const int timeout = 5000; // milliseconds
        var none = new Dictionary<string, string>();
        var service = ServiceFactory.CreateService(VantorConfigurationManager.Configuration, useGateway: true);
        service.AddHTTPInterceptor(new APIVersionInterceptor("2.3"));
        Gateway.Answers["/a"] = (304, "");
        Assert.Equal((VantorError.NoneError, 304, ""), _device.Finish(() => service.GetRequest("/a", none, connectTimeOut: timeout, readTimeOut: timeout, new())));
        Assert.Equal((new(VantorError.UnexpectedStatus), null, ""), _device.Finish(() => service.GetRequest("/a", none, timeout, new())));
        Gateway.Answers["/a"] = (200, "well");
        Assert.Equal((VantorError.NoneError, 200, "well"), _device.Finish(() => service.PostRequest("/a", none, none, new())));
        Assert.Equal("Gateway", _device.Finish(() => service.GetRequest("/a", none, timeout, new())).Headers!.Get("x-server"));
    }

    [Theory]
    [InlineData("""{"access_token":"abc.d","error":{"code":910}}""", """{"access_token":"******","error":{"code":910}}""")]
    [InlineData("""{"platform_token":"{\"token\":\"a.b\"}"}""", """{"platform_token":"******"}""")]
    [InlineData("sso_token=a%2eb&type=guest&email=a@b.c", "sso_token=******&type=guest&email=******")]
    [InlineData("id 0123456789abcdef0123456789ABCDEF.", "id ******.")]
    [InlineData("""{"type":"vantoraccount","label":"Jos\u00e9 \"Pepe\" Ruiz, 3","key":""}""", """{"type":"vantoraccount","label":"******","key":""}""")]
    [InlineData("""{"text":"{\"label\":\"Ann Lee\",\"level\":7}"}""", """{"text":"{\"label\":\"******\",\"level\":7}"}""")]
    [InlineData("""{"text":"{\"label\":\"Ann \\\"Pepe\\\" Lee\",\"level\":7}"}""", """{"text":"{\"label\":\"******\",\"level\":7}"}""")]
    [InlineData("""key=a&x=1 "key": "b" {\"key\":\"c\"} {"code":"d"}""", """key=******&x=1 "key": "******" {\"key\":\"******\"} {"code":"******"}""")]
    [InlineData("""key:Charset {"code":"http_500"}""", """key:Charset {"code":"http_500"}""")] // header names and error codes aren't secrets
    public void Secrets_are_removed_from_log_lines(string text, string logged) => Assert.Equal(logged, SensitiveHelper.Process(text));

    [Fact]
    public void Server_time_is_used_and_keeps_running()
    {
        Assert.Null(ComponentsManager.ShareInstance.GetServerTime());
        ComponentsManager.ShareInstance.Init();
        var time = ComponentsManager.ShareInstance.GetServerTime()!;
        VantorNotificationCenter.SharedInstance.PostNotification(
            VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(301, new() { EasternStandardTime = new(1_000_000) }));
        _device.Pass(TimeSpan.FromSeconds(2));
        Assert.Equal(1_000_002_150, time.GetSeverTimestamp()); // the answer was on its way for half of the 301 ms
        VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(-1, new() { IsBackups = true })); // a saved copy has no time
        Assert.Equal(1_000_002_150, time.GetSeverTimestamp());

        // Time servers answer with 48 bytes. An answer that contains only zeros is invalid.
        var answer = new byte[48];
        Assert.Throws<InvalidDataException>(() => NTPServerHelper.Read(answer));
        (answer[0], answer[1]) = (0x1C, 2); // an answer of a synchronised time server
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), 3913056000); // seconds from 1900 to 2024
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(44), 2147483648); // half a second, in units of 1 / 2^32
        Assert.Equal(1704067200500, NTPServerHelper.Read(answer));
    }

    public void Dispose() => _device.Dispose();

    private static IReadOnlyList<string> ServersFor(RuleType type) => ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(type, "").GetPrefixes();

    /// <summary>Calls an account service. The SDK's name for these services is UMS.</summary>
    private (VantorError Error, string Text) Call(RequestMethod method, string path, Dictionary<string, string>? parameters = null)
    {
        var request = new ServiceRequest(method, ServiceURLBuilderManager.SharedInstance.GetServiceUrlBuilder(RuleType.UMS, path)) { Parameters = parameters ?? [] };
        return _device.Finish(() => ServiceCall.CreateAccountAPIServiceCall(VantorConfigurationManager.Configuration).Call(request));
    }

    /// <summary>
    /// Loads a list of four servers, marks <paramref name="picked"/> as working, and loads the list again. Returns the servers' new order.
    /// </summary>
    /// <param name="updatedAt">The version of the reloaded list. The first version is "7".</param>
    private string ServersAfterPicking(string picked, string updatedAt)
    {
        var manager = ServiceURLBuilderManager.SharedInstance;
        manager.Init();
        Load("7");
        manager.SetPickPrefix(RuleType.UMS, picked);
        Load(updatedAt);
        return string.Join(' ', ServersFor(RuleType.UMS).Select(static prefix => prefix["https://".Length]));

        static void Load(string updatedAt) => VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.AppConfigLoaded, new PrimaryAppConfigLoadedEvent(0, new()
        {
            MetaData = $$"""{"ums_rr":{"prefixes":["https://1.publisher.example","https://2.publisher.example","https://3.publisher.example","https://4.publisher.example",5],"mode":"pick-over","updated_at":"{{updatedAt}}"} }""",
        }));
    }
}
