using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Draws pictures of models: lit as in the world, seen from a corner, with a dark outline.</summary>
internal sealed class ModelPicture
{
    /// <summary>Default width and height of a picture in pixels, including the outline.</summary>
    public const int UsualSize = 320;
    private const int _outlinePixels = 5;

    /// <summary>Number of points that are drawn per pixel in each direction, for smooth edges.</summary>
    private const int _pointsPerPixel = 3;

    private static readonly Vector3 _sunlight = Vector3.Normalize(new(0.25f, -0.8f, 0.55f));

    /// <summary>Colour of the parts that show their owner's colour in the game.</summary>
    private static readonly Color _ownerColor = new(0.25f, 0.5f, 0.79f);

    private readonly Matrix4x4 _view;

    /// <summary>Width and height of the drawing in points.</summary>
    private readonly int _pointsPerSide;

    /// <summary>Array entries per row. Each row has some spare entries, because the processor draws several points at once.</summary>
    private readonly int _stride;
    private readonly float[] _depths;
    private readonly int[] _colors;
    private readonly List<(Mesh Mesh, Matrix4x4 Transform)> _meshes = [];

    private ModelPicture(ModelRecipe model, int size, float turn, float tilt)
    {
        _view = Matrix4x4.CreateRotationY(MathF.PI * 0.25f) * Matrix4x4.CreateRotationX(-tilt * MathF.PI / 180);
        _pointsPerSide = size * _pointsPerPixel;
        _stride = _pointsPerSide + Vector<float>.Count;
        _depths = ArrayPool<float>.Shared.Rent(_pointsPerSide * _stride);
        _colors = ArrayPool<int>.Shared.Rent(_pointsPerSide * _stride);
        Collect(model, Matrix4x4.CreateRotationY(turn * MathF.PI / 180));
        Array.Fill(_depths, float.MaxValue, 0, _pointsPerSide * _stride);
        Array.Clear(_colors, 0, _pointsPerSide * _stride);
        var corners = _meshes.SelectMany(mesh => mesh.Mesh.Vertices.Select(vertex => Vector3.Transform(vertex, mesh.Transform))).ToList();
        var (low, high) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var scale = (_pointsPerSide - (2 * _outlinePixels * _pointsPerPixel)) / Math.Max(high.X - low.X, high.Y - low.Y);
        var middle = (low + high) / 2;
        foreach (var (mesh, transform) in _meshes)
        {
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
                Fill(a, b, c, Shade(mesh.Colors[mesh.Triangles[i]], Vector3.TransformNormal(mesh.Normals[mesh.Triangles[i]], transform)));
            }

            Vector3 Corner(int i)
            {
                var position = (Vector3.Transform(mesh.Vertices[mesh.Triangles[i]], transform) - middle) * scale;
                return new Vector3((_pointsPerSide / 2f) + position.X, (_pointsPerSide / 2f) - position.Y, position.Z);
            }
        }
    }

    /// <param name="file">Path of the model. The models that it uses are in the folder "models" next to its own folder.</param>
    /// <param name="turn">Rotation of the model in degrees.</param>
    /// <param name="tilt">Angle in degrees at which the model is seen from above.</param>
    /// <param name="rows">Rows of the picture to keep: the first one, and the one after the last.</param>
    public static byte[] Draw(string file, int size, float turn, float tilt, (int First, int End) rows)
    {
        var shared = Path.Combine(Path.GetDirectoryName(file)!, "..", "models");
        var recipe = ModelReader.FromFolder(shared).Parse(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        var model = new ModelPicture(recipe, size, turn, tilt);
        using var modelImage = model.ToImage(size);
        ArrayPool<float>.Shared.Return(model._depths);
        ArrayPool<int>.Shared.Return(model._colors);
        using var outlinePaint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColor.Parse("#1B233D"), SKBlendMode.SrcIn) };
        using var darkCopy = Draw(size, canvas => canvas.DrawImage(modelImage, 0, 0, SKSamplingOptions.Default, outlinePaint));
        using var picture = Draw(size, canvas =>
        {
            // The outline consists of dark copies of the model, which are moved outwards in all directions.
            const int directions = 16;
            for (var i = 0; i < directions; i++)
            {
                var (y, x) = MathF.SinCos(i * MathF.Tau / directions);
                // The copies are moved by whole pixels, so that they stay sharp.
                canvas.DrawImage(darkCopy, MathF.Round(x * _outlinePixels), MathF.Round(y * _outlinePixels), SKSamplingOptions.Default);
            }
            canvas.DrawImage(modelImage, 0, 0, SKSamplingOptions.Default);
        });
        using var part = picture.Subset(new SKRectI(0, rows.First, size, rows.End));
        using var png = part.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private static SKImage Draw(int size, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    private void Collect(ModelRecipe part, Matrix4x4 parentTransform)
    {
        var transform = part.Place * parentTransform;
        if (part.Mesh != null)
        {
            _meshes.Add((part.Mesh, transform * _view));
        }
        foreach (var inner in part.Parts.Where(static inner => inner.IsShown))
        {
            Collect(inner, transform);
        }
    }

    /// <summary>Returns the colour of a surface in the light of the world: blue from the sky, violet from the ground, and the sun.</summary>
    private SKColor Shade(Color surface, Vector3 normal)
    {
        Matrix4x4.Invert(_view, out var viewToWorld);
        normal = Vector3.Normalize(Vector3.TransformNormal(normal, viewToWorld));
        surface = surface.A == 0 ? _ownerColor : surface; // an opacity of 0 stands for the owner's colour
        var sun = Math.Max(-Vector3.Dot(normal, _sunlight), 0);
        var light = Vector3.Lerp(new(0.345f, 0.33f, 0.465f), new(0.465f, 0.525f, 0.645f), (normal.Y * 0.5f) + 0.5f) + (new Vector3(0.95f, 0.88f, 0.76f) * sun);
        return new SKColor(Lit(surface.R, light.X), Lit(surface.G, light.Y), Lit(surface.B, light.Z));

        static byte Lit(float surface, float light) => (byte)(255 * Math.Clamp(MathF.Pow(MathF.Pow(surface, 2.2f) * light, 1 / 2.2f), 0, 1));
    }

    /// <summary>Draws a triangle where nothing nearer is drawn yet.</summary>
    private void Fill(Vector3 a, Vector3 b, Vector3 c, SKColor color)
    {
        var area = DoubleArea(a, b, c.X, c.Y);
        if (area <= 0)
        {
            return; // seen from behind
        }
        var (left, right) = (Math.Max(0, (int)Math.Min(a.X, Math.Min(b.X, c.X))), Math.Min(_pointsPerSide - 1, (int)Math.Max(a.X, Math.Max(b.X, c.X))));
        var (top, bottom) = (Math.Max(0, (int)Math.Min(a.Y, Math.Min(b.Y, c.Y))), Math.Min(_pointsPerSide - 1, (int)Math.Max(a.Y, Math.Max(b.Y, c.Y))));
        // Each corner has a weight at a point: the area between the point and the opposite side. It is negative if the point is beyond that side. The depth
        // of a point is the mean of the corners' depths by weight. In a row, weights and depth change by a constant step from point to point.
        var (stepA, stepB, stepC) = (b.Y - c.Y, c.Y - a.Y, a.Y - b.Y);
        var stepDepth = ((stepA * a.Z) + (stepB * b.Z) + (stepC * c.Z)) / area;
        var (pixelColor, count) = (new Vector<int>((int)(uint)color), Vector<float>.Count);
        for (var y = top; y <= bottom; y++)
        {
            var (pointX, pointY) = (left + 0.5f, y + 0.5f);
            var (weightA, weightB, weightC) = (DoubleArea(b, c, pointX, pointY), DoubleArea(c, a, pointX, pointY), DoubleArea(a, b, pointX, pointY));
            var depth = ((weightA * a.Z) + (weightB * b.Z) + (weightC * c.Z)) / area;
            var (weightsA, weightsB, weightsC, newDepths) = (Sequence(weightA, stepA), Sequence(weightB, stepB), Sequence(weightC, stepC), Sequence(depth, stepDepth));
            for (var point = (y * _stride) + left; point <= (y * _stride) + right; point += count)
            {
                var (depths, colors) = (new Vector<float>(_depths, point), new Vector<int>(_colors, point));
                var isSeen = Vector.GreaterThanOrEqual(Vector.Min(weightsA, Vector.Min(weightsB, weightsC)), Vector<float>.Zero) & Vector.LessThan(newDepths, depths);
                Vector.ConditionalSelect(isSeen, newDepths, depths).CopyTo(_depths, point);
                Vector.ConditionalSelect(isSeen, pixelColor, colors).CopyTo(_colors, point);
                (weightsA, weightsB, weightsC, newDepths) = (weightsA + new Vector<float>(stepA * count), weightsB + new Vector<float>(stepB * count), weightsC + new Vector<float>(stepC * count), newDepths + new Vector<float>(stepDepth * count));
            }
        }

        static Vector<float> Sequence(float first, float step) => Vector.CreateSequence(first, step);
    }

    /// <summary>Returns twice the area between a side of the triangle and a point; negative if the point is beyond that side.</summary>
    private static float DoubleArea(Vector3 from, Vector3 to, float x, float y) =>
        ((to.X - from.X) * (y - from.Y)) - ((to.Y - from.Y) * (x - from.X));

    /// <summary>Creates the picture. Each pixel is the mean of its points.</summary>
    private SKImage ToImage(int size)
    {
        const uint everySecondByte = 0xFF00FF;
        const uint points = _pointsPerPixel * _pointsPerPixel;
        var pixels = new uint[size * size];
        for (var (y, pixel) = (0, 0); y < size; y++)
        {
            for (var x = 0; x < size; x++, pixel++)
            {
                var (redAndBlue, alphaAndGreen) = (0u, 0u); // each holds two sums
                for (var row = 0; row < _pointsPerPixel; row++)
                {
                    foreach (var point in _colors.AsSpan((((y * _pointsPerPixel) + row) * _stride) + (x * _pointsPerPixel), _pointsPerPixel))
                    {
                        redAndBlue += (uint)point & everySecondByte;
                        alphaAndGreen += ((uint)point >> 8) & everySecondByte;
                    }
                }
                pixels[pixel] = Mean(redAndBlue) | (Mean(alphaAndGreen) << 8);
            }
        }
        return SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Premul), MemoryMarshal.AsBytes(pixels.AsSpan()));

        static uint Mean(uint twoSums) => ((twoSums >> 16) / points << 16) | ((twoSums & 0xFFFF) / points);
    }
}
