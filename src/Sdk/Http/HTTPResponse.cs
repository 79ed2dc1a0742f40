namespace Vantor.SDK;

internal sealed record HTTPResponse(int Code, HTTPResponseHeaders Headers)
{
    /// <summary>Empty for any status but 200 and 401.</summary>
    public string Body { get; set; } = "";

    public bool IsSuccess => Code is >= 200 and < 300;
}
