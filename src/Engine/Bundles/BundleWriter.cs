using System.IO.Compression;

namespace Vantor.Engine;

/// <summary>Packs assets into a bundle. The same assets always give the same bytes.</summary>
public static class BundleWriter
{
    private static readonly DateTimeOffset _anyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Pack(IEnumerable<(string Name, byte[] Bytes)> assets)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, bytes) in assets)
            {
                var isCompressed = Path.GetExtension(name) is ".png" or ".jpg"; // compressing it again would make it larger and slower to read
                var entry = archive.CreateEntry(name, isCompressed ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                entry.LastWriteTime = _anyTime;
                using var content = entry.Open();
                content.Write(bytes);
            }
        }
        return packed.ToArray();
    }
}
