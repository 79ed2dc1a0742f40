namespace Vantor.SDK;

/// <param name="Headers">By names in any spelling.</param>
internal sealed record HTTPResponse(int Code, IReadOnlyDictionary<string, string> Headers)
{
    /// <summary>Empty for any status but 200 and 401.</summary>
    public string Body { get; set; } = "";
}
