using SkiaSharp;

namespace Vantor.ContentBuilder;

/// <summary>Makes the program's icon for Windows: a file with the same picture in several sizes.</summary>
internal static class ProgramIcon
{
    /// <summary>Width and height of the pictures in pixels. Windows uses the small ones in lists, and the large ones on the desktop.</summary>
    private static readonly int[] _sizes = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>Returns the content of the *.ico file.</summary>
    /// <param name="picture">A square picture, as PNG.</param>
    public static byte[] Make(byte[] picture)
    {
        const int headerSize = 6;
        const int entrySize = 16;
        using var original = SKBitmap.Decode(picture);
        var pictures = Array.ConvertAll(_sizes, size => Resize(original, size));
        using var icon = new MemoryStream();
        using var writer = new BinaryWriter(icon);
        writer.Write((ushort)0);
        writer.Write((ushort)1); // an icon, not a cursor
        writer.Write((ushort)_sizes.Length);
        var position = headerSize + (entrySize * _sizes.Length);
        for (var i = 0; i < _sizes.Length; i++)
        {
            writer.Write((byte)_sizes[i]); // width and height; 0 stands for 256
            writer.Write((byte)_sizes[i]);
            writer.Write((ushort)0); // no palette
            writer.Write((ushort)1); // colour planes
            writer.Write((ushort)32); // bits per pixel
            writer.Write(pictures[i].Length);
            writer.Write(position);
            position += pictures[i].Length;
        }
        foreach (var content in pictures)
        {
            writer.Write(content);
        }
        return icon.ToArray();
    }

    private static byte[] Resize(SKBitmap picture, int size)
    {
        using var resized = picture.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var png = resized.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
