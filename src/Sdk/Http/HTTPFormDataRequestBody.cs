using System.Text;

namespace Vantor.SDK;

/// <summary>The body of a form without files, such as "a=1&amp;b=x%20y".</summary>
internal sealed class HTTPFormDataRequestBody(IEnumerable<KeyValuePair<string, string>> parameters) : HTTPRequestBody(parameters)
{
    public override byte[] Content => Write(Form);

    public static byte[] Write(IEnumerable<KeyValuePair<string, string>> form) => Encoding.ASCII.GetBytes(string.Join(
        '&', form.Select(static pair => $"{URLEncodeHelper.EscapeData(pair.Key)}={URLEncodeHelper.EscapeData(pair.Value)}")));
}
