using Vantor.Engine;
using Vantor.Samples;

if (args is ["island", ..])
{
    using var window = new Desktop("Island");
    Loop.Start(window);
    var island = new Island();
    _ = new IslandInterface(island.Models);
    while (!window.IsCloseRequested)
    {
        Loop.Frame();
        if (args.Length > 1 && Time.FrameCount == 10)
        {
            var picture = new Texture(1280, 720);
            picture.ReadPixels(new Rect(0, 0, Screen.Width, Screen.Height));
            File.WriteAllBytes(args[1], picture.EncodeToPng());
            Console.WriteLine($"{window.Gpu.RendererName} {window.Gpu.LastDrawn}");
            break;
        }
    }
    Loop.Stop();
}
