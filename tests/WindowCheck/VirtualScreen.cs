using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Vantor.Tests;

/// <summary>A screen in memory, for programs that need a window on a device without a display.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("screen-").FullName;
    private readonly Process _server;

    public VirtualScreen(int width, int height)
    {
        var start = new ProcessStartInfo("Xvfb", $"-displayfd 1 -screen 0 {width}x{height}x24 -fbdir {_folder}") { RedirectStandardOutput = true, RedirectStandardError = true };
        _server = Process.Start(start)!;
        Display = ":" + _server.StandardOutput.ReadLine();
    }

    /// <summary>The value of the environment variable DISPLAY for programs that should use this screen.</summary>
    public string Display { get; }

    /// <summary>The name that the graphics driver reports as the maker of the card; null for its own.</summary>
    public string? CardMaker { get; init; }

    /// <summary>Returns the current picture. The X server keeps it in a file: a header of 32-bit numbers, a colour table, then the pixels.</summary>
    public SKBitmap TakePicture()
    {
        using var stream = new FileStream(Path.Combine(_folder, "Xvfb_screen0"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        int Header(int index) => (int)BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(index * 4));
        var (headerSize, width, height, lineSize, colors) = (Header(0), Header(4), Header(5), Header(12), Header(19));
        var picture = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        for (var y = 0; y < height; y++)
        {
            file.AsSpan(headerSize + (colors * 12) + (y * lineSize), width * 4).CopyTo(picture.GetPixelSpan()[(y * picture.RowBytes)..]);
        }
        return picture;
    }

    public void Dispose()
    {
        _server.Kill();
        _server.WaitForExit();
        Directory.Delete(_folder, recursive: true);
    }
}
