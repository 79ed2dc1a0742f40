namespace Vantor.SDK;

/// <summary>The answer to an HTTP request.</summary>
internal sealed record HTTPResponse(int Code, HTTPResponseHeaders Headers)
{
    /// <summary>The text of the answer; empty unless the status is 200 or 401.</summary>
    public string Body { get; set; } = "";

    public bool IsSuccess => Code is >= 200 and < 300;
}
