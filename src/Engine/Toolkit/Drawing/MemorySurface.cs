using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A surface in main memory, for drawing the interface without a graphics card. 3D objects are left out.</summary>
public sealed class MemorySurface(int width, int height) : InterfaceSurface, IDisposable
{
    private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(width, height));

    public override SKCanvas Canvas => _surface.Canvas;

    public override GRContext? Context => null;

    public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
    {
    }

    public SKImage ToImage() => _surface.Snapshot();

    public void SavePng(string path)
    {
        using var image = ToImage();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose() => _surface.Dispose();
}
