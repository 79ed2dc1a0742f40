using System.Text;

namespace Vantor.ContentBuilder;

/// <summary>Packs all sound banks into one file for hot updates: each bank's name, size and bytes.</summary>
internal static class SoundPack
{
    public static byte[] Write(IEnumerable<string> banks)
    {
        var pack = new MemoryStream();
        using var writer = new BinaryWriter(pack);
        foreach (var bank in banks)
        {
            var name = Encoding.UTF8.GetBytes(Path.GetFileName(bank));
            var content = File.ReadAllBytes(bank);
            writer.Write(checked((byte)name.Length));
            writer.Write(name);
            writer.Write(content.Length);
            writer.Write(content);
        }
        writer.Write((byte)0); // marks the end: the length of a name is never 0
        writer.Flush();
        return pack.ToArray();
    }
}
