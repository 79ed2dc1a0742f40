using System.Net.Http.Headers;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>A form whose fields are sent in separate parts, so that it can include files.</summary>
internal sealed record MultipartForm(Dictionary<string, string> Fields, Dictionary<string, byte[]> Files)
{
    public static MultipartForm Read(string contentType, ReadOnlySpan<byte> body)
    {
        var form = new MultipartForm([], []);
        var boundary = MediaTypeHeaderValue.TryParse(contentType, out var type) ? type.Parameters.FirstOrDefault(static parameter => parameter.Name == "boundary")?.Value?.Trim('"') : null;
        if (string.IsNullOrEmpty(boundary))
        {
            return form;
        }
        var line = Encoding.ASCII.GetBytes($"\r\n--{boundary}");
        for (var rest = After(body, line.AsSpan(2)); rest.StartsWith("\r\n"u8); rest = After(rest, line))
        {
            var length = Math.Max(rest.IndexOf(line), 0);
            form.Add(rest[..length]);
        }
        return form;
    }

    private static ReadOnlySpan<byte> After(ReadOnlySpan<byte> text, ReadOnlySpan<byte> delimiter) => text.IndexOf(delimiter) is >= 0 and var index ? text[(index + delimiter.Length)..] : [];

    private void Add(ReadOnlySpan<byte> section)
    {
        var end = section.IndexOf("\r\n\r\n"u8);
        var head = Encoding.UTF8.GetString(section[..Math.Max(end, 0)]).Split("\r\n").FirstOrDefault(static line => line.StartsWith("Content-Disposition:", StringComparison.OrdinalIgnoreCase));
        if (head == null || !ContentDispositionHeaderValue.TryParse(head.Split(':', 2)[1], out var disposition) || disposition.Name == null)
        {
            return;
        }
        var content = section[(end + 4)..];
        if (disposition.FileName != null)
        {
            Files[disposition.FileName.Trim('"')] = content.ToArray();
        }
        else
        {
            Fields[disposition.Name.Trim('"')] = Encoding.UTF8.GetString(content);
        }
    }
}
