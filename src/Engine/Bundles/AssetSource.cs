using System.Text;

namespace Vantor.Engine;

/// <summary>The bytes of an asset, with what it can find beside it.</summary>
/// <param name="Bundle">Where it comes from; null for a built-in resource.</param>
public sealed record AssetSource(string Name, byte[] Bytes, Bundle? Bundle)
{
    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? 3 : 0));
}
