using System.Text;

namespace Vantor.Engine;

/// <summary>An asset that is being read. Its name includes the file ending.</summary>
/// <param name="Bundle">The bundle that contains the asset; null for a built-in resource.</param>
public sealed record AssetSource(string Name, byte[] Bytes, Bundle? Bundle)
{
    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0));
}
