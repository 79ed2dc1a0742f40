namespace Vantor.Game.Map;

/// <summary>A cell written as "x,y". Buildings and their objects are named after their first cell this way.</summary>
public static class GridName
{
    public static string Of(int x, int y) => $"{x},{y}";

    /// <summary>False for any other text.</summary>
    public static bool TryRead(ReadOnlySpan<char> name, out int x, out int y)
    {
        y = 0;
        var comma = name.IndexOf(',');
        return int.TryParse(comma < 0 ? [] : name[..comma], out x) && int.TryParse(name[(comma + 1)..], out y);
    }
}
