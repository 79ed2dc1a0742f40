using System.Net.Sockets;
using System.Text;

namespace Vantor.LocalServices;

/// <content>The part of the web server that simulates faults, for tests.</content>
internal sealed partial class WebServer
{
    /// <summary>The web page that is sent instead of the answer.</summary>
    private const string _otherPage = "<html><body>Please accept our terms first.</body></html>";

    /// <summary>Sends an answer with a fault. For <see cref="WebFault.Lost"/>, sends nothing.</summary>
    private async Task SendWithFault(NetworkStream stream, WebAnswer answer, WebFault fault, string path)
    {
        switch (fault)
        {
            case WebFault.Stuck: // sends nothing until the test removes the fault
                while (SimulatedFault?.Invoke(path) == WebFault.Stuck)
                {
                    await Task.Delay(5);
                }
                await stream.WriteAsync(HttpMessages.Write(answer));
                break;
            case WebFault.ClosedMidAnswer: // ends in the middle of the content, shorter than its headers say
                var whole = HttpMessages.Write(answer);
                await stream.WriteAsync(whole.AsMemory(0, whole.Length - ((answer.Body.Length + 1) / 2)));
                break;
            case WebFault.HalfAnswer: // sends half of the content, as if it were complete
                await stream.WriteAsync(HttpMessages.Write(answer with { Body = answer.Body[..(answer.Body.Length / 2)] }));
                break;
            case WebFault.Failure: // sends status 500
                await stream.WriteAsync(HttpMessages.Write(new WebAnswer(Encoding.ASCII.GetBytes(_otherPage), 500)));
                break;
            case WebFault.HtmlPage: // sends a web page, as if it were the answer
                await stream.WriteAsync(HttpMessages.Write(answer with { Body = Encoding.ASCII.GetBytes(_otherPage) }));
                break;
            case WebFault.Endless: // sends blanks until the test removes the fault
                await stream.WriteAsync("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"u8.ToArray());
                for (var blanks = Enumerable.Repeat((byte)' ', 1 << 20).ToArray(); SimulatedFault?.Invoke(path) == WebFault.Endless;)
                {
                    await stream.WriteAsync(blanks);
                }
                break;
        }
    }
}
