namespace Vantor.Game.Map;

/// <summary>Converts a cell to a name such as "12,30" and back. Buildings and their scene objects are named after their first cell.</summary>
public static class GridName
{
    public static string Of(int x, int y) => $"{x},{y}";

    /// <summary>Reads x and y from the name of a cell. Returns false for any other text.</summary>
    public static bool TryRead(ReadOnlySpan<char> name, out int x, out int y)
    {
        y = 0;
        var comma = name.IndexOf(',');
        return int.TryParse(comma < 0 ? [] : name[..comma], out x) && int.TryParse(name[(comma + 1)..], out y);
    }
}
