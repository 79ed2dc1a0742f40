using System.Net.Http.Headers;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>A form whose fields are sent in separate parts, so that it can include files.</summary>
/// <param name="Fields">Values by the names of the fields.</param>
/// <param name="Files">Contents by file name.</param>
internal sealed record MultipartForm(Dictionary<string, string> Fields, Dictionary<string, byte[]> Files)
{
    /// <summary>Reads the body of a request. Returns an empty form if the content type names no boundary between the parts.</summary>
    public static MultipartForm Read(string contentType, ReadOnlySpan<byte> body)
    {
        var form = new MultipartForm([], []);
        var boundary = MediaTypeHeaderValue.TryParse(contentType, out var type) ? type.Parameters.FirstOrDefault(static parameter => parameter.Name == "boundary")?.Value?.Trim('"') : null;
        if (string.IsNullOrEmpty(boundary))
        {
            return form;
        }
        var delimiter = Encoding.ASCII.GetBytes($"\r\n--{boundary}");
        var rest = After(body, delimiter.AsSpan(2)); // the first delimiter has no line break before it
        while (rest.StartsWith("\r\n"u8)) // after the last delimiter comes "--" instead
        {
            var length = Math.Max(rest.IndexOf(delimiter), 0);
            form.Add(rest[..length]);
            rest = After(rest, delimiter);
        }
        return form;
    }

    /// <summary>Returns what follows a delimiter; empty if it doesn't occur.</summary>
    private static ReadOnlySpan<byte> After(ReadOnlySpan<byte> text, ReadOnlySpan<byte> delimiter) => text.IndexOf(delimiter) is >= 0 and var index ? text[(index + delimiter.Length)..] : [];

    /// <summary>Adds a part of the form: headers, an empty line, and the content.</summary>
    private void Add(ReadOnlySpan<byte> part)
    {
        var end = part.IndexOf("\r\n\r\n"u8);
        var head = Encoding.UTF8.GetString(part[..Math.Max(end, 0)]).Split("\r\n").FirstOrDefault(static line => line.StartsWith("Content-Disposition:", StringComparison.OrdinalIgnoreCase));
        if (head == null || !ContentDispositionHeaderValue.TryParse(head.Split(':', 2)[1], out var disposition) || disposition.Name == null)
        {
            return;
        }
        var content = part[(end + 4)..];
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
