namespace Vantor.SDK;

/// <summary>Base class of the form that a request sends. Fields without a value are left out, also when the form is signed.</summary>
internal abstract class HTTPRequestBody(IEnumerable<KeyValuePair<string, string>> parameters)
{
    public IReadOnlyCollection<KeyValuePair<string, string>> Form { get; } = [.. parameters.Where(static field => field.Value != "")];

    public virtual string ContentType => "application/x-www-form-urlencoded";

    /// <summary>The encoded form; null if the form contains files.</summary>
    public abstract byte[]? Content { get; }
}
