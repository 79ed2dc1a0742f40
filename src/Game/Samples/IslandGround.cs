/*
 * Builds the island's ground as one mesh: Build walks a square grid, keeps the cells inside a
 * circle, has ColorOf choose each color and AddCell add the quad, then puts two wide prisms
 * underneath.
 */
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>The island itself: a board of grass cells with a beach, two roads, and its foot in shallow water.</summary>
internal static class IslandGround
{
    public const float Cell = 1.5f;

    /// <summary>Cells from the middle to the beach.</summary>
    private const int _radius = 13;

    private static readonly Color[] _grass = [Color.Parse("#8FC461"), Color.Parse("#85BB58")];
    private static readonly Color _sand = Color.Parse("#E7CF93");
    private static readonly Color _path = Color.Parse("#D9C08A");

    public static Mesh Build()
    {
        var ground = new MeshBuilder();
        for (var x = -_radius; x <= _radius; x++)
        {
            for (var z = -_radius; z <= _radius; z++)
            {
                var distance = MathF.Sqrt((x * x) + (z * z));
                // Cuts the corners off the square: cell (13, 5) is about 13.9 cells from the
                // middle and stays, (13, 6) is about 14.3 and is left out.
                if (distance <= _radius + 1.2f)
                {
                    AddCell(ground, x, z, ColorOf(x, z, distance));
                }
            }
        }
        ground.Place = Matrix4x4.CreateTranslation(0, -3.2f, 0);
        ground.Prism(18.2f, 20.6f, 3.15f, 40, Color.Parse("#B98F5A"));
        ground.Place = Matrix4x4.CreateTranslation(0, -3.9f, 0);
        ground.Prism(21.5f, 21.5f, 0.2f, 40, Color.Parse("#9FE0EA"));
        return ground.Build("ground");
    }

    /// <summary>
    /// Roads stop at the beach: (12, 0) is road, (13, 0) is sand. The &amp; 1 makes a checkerboard
    /// for negative sums too: -3 &amp; 1 is 1, while -3 % 2 would be -1, outside the array.
    /// </summary>
    private static Color ColorOf(int x, int z, float distance) =>
        (x == 0 || z == 0) && distance < _radius ? _path
        : distance > _radius - 0.4f ? _sand
        : _grass[(x + z) & 1];

    private static void AddCell(MeshBuilder ground, int x, int z, Color color)
    {
        ground.Place = Matrix4x4.CreateTranslation(x * Cell, 0, z * Cell);
        const float half = Cell / 2;
        ground.Quad(new(-half, 0, -half), new(-half, 0, half), new(half, 0, half), new(half, 0, -half), color);
    }
}
