namespace Vantor.SDK;

/// <summary>The form that a request brings. A field without a value isn't sent, so nobody signs it either.</summary>
internal abstract class HTTPRequestBody(IEnumerable<KeyValuePair<string, string>> parameters)
{
    public IReadOnlyCollection<KeyValuePair<string, string>> Form { get; } = [.. parameters.Where(static field => field.Value != "")];

    public virtual string ContentType => "application/x-www-form-urlencoded";

    /// <summary>As it is sent. Null for what only takes shape on its way.</summary>
    public abstract byte[]? Content { get; }
}
