namespace Vantor.Engine;

/// <summary>Creates the shapes for the ground of an island: a board of cells, the beach around it, and the sea.</summary>
internal static class IslandShapes
{
    /// <summary>Number of straight sides that form a coast.</summary>
    public const int Sides = 72;

    /// <summary>Usual depth of bays and capes, as a fraction of the coast's radius.</summary>
    private const float _coastVariation = 0.045f;

    /// <summary>Height at which the beach ends under water.</summary>
    private const float _floor = -4;

    /// <summary>Distance from the coast at which the sea has reached the colour of deep water.</summary>
    private const float _deepWaterDistance = 7;

    /// <summary>Adds a board of cells in two colours, with a cross of paths. There is a step down at its edge.</summary>
    /// <param name="roundness">2 for a round island. The higher the value, the more the island looks like a square.</param>
    /// <param name="cell">Length of a cell's side.</param>
    /// <param name="even">Colour of every second cell; <paramref name="odd"/> is that of the others.</param>
    /// <param name="path">Colour of the paths; null for no paths.</param>
    /// <param name="edge">Colour of the step.</param>
    public static void Board(MeshBuilder into, float radius, float roundness, float cell, Color even, Color odd, Color? path, Color edge)
    {
        var cells = (int)MathF.Ceiling(radius / cell);
        bool IsIn(int x, int z) => GetDistance(x, z, roundness) * cell <= radius;
        for (var x = -cells; x <= cells; x++)
        {
            for (var z = -cells; z <= cells; z++)
            {
                if (!IsIn(x, z))
                {
                    continue;
                }
                var cellColor = ((x + z) & 1) == 0 ? even : odd;
                var color = path is { } pathColor && (x == 0 || z == 0) ? pathColor : cellColor;
                var (left, right, back, front) = ((x - 0.5f) * cell, (x + 0.5f) * cell, (z - 0.5f) * cell, (z + 0.5f) * cell);
                into.Quad(new(left, 0, back), new(left, 0, front), new(right, 0, front), new(right, 0, back), color);
                AddStep(IsIn(x - 1, z), new(left, 0, front), new(left, 0, back));
                AddStep(IsIn(x + 1, z), new(right, 0, back), new(right, 0, front));
                AddStep(IsIn(x, z - 1), new(left, 0, back), new(right, 0, back));
                AddStep(IsIn(x, z + 1), new(right, 0, front), new(left, 0, front));
            }
        }

        void AddStep(bool hasNeighbour, Vector3 from, Vector3 to)
        {
            var down = new Vector3(0, cell * -0.25f, 0); // the step is a quarter of a cell high
            if (!hasNeighbour)
            {
                into.Quad(from + down, from, to, to + down, edge);
            }
        }
    }

    /// <summary>Adds a beach that slopes down from a height and reaches the water at its radius.</summary>
    /// <param name="breadth">Breadth of the part under water; 0 for none.</param>
    /// <param name="sides">Number of straight sides that form the coast: <see cref="Sides"/>, or a half or a third of them.</param>
    public static void Beach(MeshBuilder into, float radius, float roundness, float height, float breadth, int sides, Color dry, Color wet)
    {
        const float upperEdge = 0.88f; // where the slope begins, as a fraction of the radius
        var step = Sides / Math.Clamp(sides, 3, Sides);
        for (var i = 0; i < Sides; i += step)
        {
            var (a, b) = (GetCoastCorner(i, radius, roundness), GetCoastCorner(i + step, radius, roundness));
            var (upA, upB) = ((a * upperEdge) + new Vector3(0, height, 0), (b * upperEdge) + new Vector3(0, height, 0));
            into.Triangle(new(0, height, 0), upB, upA, dry);
            into.Quad(a, upA, upB, b, dry);
            if (breadth > 0)
            {
                var down = new Vector3(0, _floor, 0);
                into.Quad(a + (Vector3.Normalize(a) * breadth) + down, a, b, b + (Vector3.Normalize(b) * breadth) + down, wet);
            }
        }
    }

    /// <summary>Adds the water around a beach of the same radius, for the shaders Water, Shore and Surf, which get the distance from the coast.</summary>
    /// <param name="reach">Distance from the coast at which the sea ends.</param>
    public static void Sea(MeshBuilder into, float radius, float roundness, float reach, Color shallow, Color deep)
    {
        // Distances of the rows from the coast. The first row is hidden under the beach.
        ReadOnlySpan<float> distances = reach < 16 ? [-0.6f, _deepWaterDistance, reach] : [-0.6f, 0.6f, 1.6f, 3, _deepWaterDistance, 16, reach];
        var transparent = deep.WithAlpha(0);
        for (var row = 0; row + 1 < distances.Length; row++)
        {
            for (var i = 0; i < Sides; i++)
            {
                var (nearA, nearB) = (Corner(i, distances[row]), Corner(i + 1, distances[row]));
                var (farA, farB) = (Corner(i, distances[row + 1]), Corner(i + 1, distances[row + 1]));
                into.Triangle(nearA, nearB, farB);
                into.Triangle(nearA, farB, farA);
            }
        }

        MeshCorner Corner(int corner, float distance)
        {
            var coast = GetCoastCorner(corner, radius, roundness);
            var color = distance < _deepWaterDistance
                ? Color.Lerp(shallow, deep, distance / _deepWaterDistance)
                : Color.Lerp(deep, transparent, (distance - _deepWaterDistance) / (reach - _deepWaterDistance));
            return new(coast + (Vector3.Normalize(coast) * distance), color, new Vector2(distance, corner * MathF.Tau / Sides));
        }
    }

    /// <summary>
    /// Adds the crests of waves: a rectangle for each possible wave, in which the shader Crests draws it. The shader gets the
    /// position within the rectangle, from -1 to 1.
    /// </summary>
    /// <param name="reach">Distance from the middle up to which there are waves.</param>
    public static void Crests(MeshBuilder into, float reach)
    {
        // Size of a rectangle.
        const float breadth = 15;
        const float depth = 11;
        for (var x = MathF.Floor(-reach / breadth); x * breadth < reach; x++)
        {
            for (var z = MathF.Floor(-reach / depth); z * depth < reach; z++)
            {
                var (a, b, c, d) = (Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0));
                into.Triangle(a, b, c);
                into.Triangle(a, c, d);

                MeshCorner Corner(int right, int far) =>
                    new(new Vector3((x + right) * breadth, 0, (z + far) * depth), Color.White, new Vector2((2 * right) - 1, (2 * far) - 1));
            }
        }
    }

    /// <summary>Returns the position of one corner of the coast, including its bays.</summary>
    private static Vector3 GetCoastCorner(int corner, float radius, float roundness)
    {
        var angle = corner * MathF.Tau / Sides;
        var (z, x) = MathF.SinCos(angle);
        // Waves of different lengths for bays and capes, and a small irregularity at each corner.
        var variation = MathF.Sin((angle * 3) + 1) + MathF.Sin((angle * 5) + 4) + (0.6f * MathF.Sin(angle * 11)) +
            (0.35f * ((corner % Sides * 7919 % 13 / 6f) - 1));
        return new Vector3(x, 0, z) * (radius * (1 + (_coastVariation * variation)) / GetDistance(x, z, roundness));
    }

    /// <summary>Returns the radius of the island whose edge goes through this point. The middle of the island is at 0, 0.</summary>
    private static float GetDistance(float x, float z, float roundness) =>
        MathF.Pow(MathF.Pow(MathF.Abs(x), roundness) + MathF.Pow(MathF.Abs(z), roundness), 1 / roundness);
}
