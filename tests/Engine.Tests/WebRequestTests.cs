using System.Net;
using System.Text;

namespace Vantor.Engine.Tests;

public sealed class WebRequestTests : IDisposable
{
    private readonly HttpListener _server;
    private readonly string _address;

    public WebRequestTests()
    {
        _server = FreePort.Listen(out _address);
        _ = AnswerRequests();
    }

    [Fact]
    public void Success_http_errors_and_network_errors_are_distinguished()
    {
        var success = WaitFor(new WebRequest(_address, "POST").SetBody("a=1+2"u8.ToArray(), "application/x-www-form-urlencoded").Send());
        Assert.Equal((true, 200, "POST a=1+2 "), (success.IsSuccess, success.Status, success.Text));
        Assert.Equal("GET  mine", WaitFor(new WebRequest(_address).SetHeader("X-Own", "mine").Send()).Text);

        var missing = WaitFor(WebRequest.Get(_address + "missing"));
        Assert.Equal((false, true, false, 404), (missing.IsSuccess, missing.IsHttpError, missing.IsNetworkError, missing.Status));

        var cancelled = WebRequest.Get(_address + "silent");
        cancelled.Dispose();
        // The time limit of a large transfer only counts while no data arrives.
        var late = new WebRequest(_address + "silent") { IsLarge = true, TimeLimit = 0.05 }.Send();
        foreach (var failed in (WebRequest[])[cancelled, late, WebRequest.Get("http://127.0.0.1:1/"), WebRequest.Get("no address")])
        {
            WaitFor(failed);
            Assert.True(failed.IsNetworkError && failed.Status == 0 && failed.Error != "");
        }
    }

    [Theory]
    [InlineData("www.example.com/news")]
    [InlineData(" https://www.example.com/news ")]
    public void Link_can_be_written_without_its_beginning(string written) => Assert.Equal("https://www.example.com/news", App.CompleteLink(written));

    [Fact]
    public void Local_files_are_only_read_if_the_request_allows_it()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "shipped");
        Assert.Equal("shipped", WaitFor(WebRequest.GetOrRead(new Uri(file).AbsoluteUri)).Text);
        Assert.True(WaitFor(WebRequest.Get(new Uri(file).AbsoluteUri)) is { IsNetworkError: true, Text: "" });
        File.Delete(file);
    }

    [Fact]
    public void Proxy_is_only_used_for_other_devices()
    {
        var originalProxy = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy(_address);
        Assert.NotEqual(0, WaitFor(WebRequest.Get("http://elsewhere.invalid/")).Status); // this server doesn't exist, so the proxy has answered
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1/");
        Assert.True(WaitFor(WebRequest.Get(_address)).IsSuccess);
        HttpClient.DefaultProxy = originalProxy;
    }

    [Fact]
    public void Redirect_on_the_same_server_keeps_the_headers()
    {
        Assert.Equal("GET  mine", WaitFor(new WebRequest(_address + "moved").SetHeader("X-Own", "mine").Send()).Text);

        var redirect = WaitFor(new WebRequest(_address + "moved") { FollowsRedirects = false }.SetHeader("X-Own", "mine").Send());
        Assert.Equal((307, false, _address), (redirect.Status, redirect.IsHttpError, redirect.AnswerHeaders["location"]));
    }

    [Fact]
    public void Form_can_include_files()
    {
        var form = WaitFor(new WebRequest(_address, "POST").SetBody([new("a", "1 2")], [("log", "today.txt", "rain"u8.ToArray())]).Send()).Text;
        Assert.Matches("""(?s)name="?a"?\s.*1 2.*name="?log"?; filename="?today.txt"?.*rain""", form);
    }

    [Fact]
    public void Answer_above_the_size_limit_is_an_error()
    {
        Assert.True(WaitFor(new WebRequest(_address) { LargestAnswer = 3 }.Send()) is { IsNetworkError: true, Status: 0 });
    }

    public void Dispose() => _server.Close();

    private static WebRequest WaitFor(WebRequest request)
    {
        TestWait.Until(() => request.IsDone);
        return request;
    }

    /// <summary>Answers each request with its method, its body and its header X-Own. Never answers "/silent".</summary>
    private async Task AnswerRequests()
    {
        while (_server.IsListening)
        {
            var call = await _server.GetContextAsync();
            if (call.Request.RawUrl == "/silent")
            {
                continue;
            }
            using var body = new StreamReader(call.Request.InputStream);
            call.Response.StatusCode = call.Request.RawUrl switch { "/" => 200, "/moved" => 307, _ => 404 };
            call.Response.RedirectLocation = _address;
            call.Response.Close(Encoding.UTF8.GetBytes($"{call.Request.HttpMethod} {body.ReadToEnd()} {call.Request.Headers["X-Own"]}"), willBlock: true);
        }
    }
}
