namespace Vantor.SDK;

/// <summary>A form that contains files.</summary>
internal sealed class HTTPMultipartFormDataRequestBody(
    IEnumerable<KeyValuePair<string, string>> parameters, params IReadOnlyList<(string Field, string Name, byte[] Content)> files) : HTTPRequestBody(parameters)
{
    /// <summary>The files in the form.</summary>
    public IReadOnlyList<(string Field, string Name, byte[] Content)> BinaryDatas => files;

    public override string ContentType => "multipart/form-data";

    /// <summary>Always null, because the form is only encoded while it is sent.</summary>
    public override byte[]? Content => null;
}
