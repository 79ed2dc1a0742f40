namespace Vantor.DevTools;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TestRectilinearBorder
{
    /// <summary>Draws lines from a point to its next points for two seconds. Does nothing if there is no such point.</summary>
    /// <param name="debugDrawPointIndex">The number of the point.</param>
    public void DrawNeighbours(int debugDrawPointIndex)
    {
        foreach (var other in pointToOthers.ElementAtOrDefault(debugDrawPointIndex)?.Where(static other => other != _none) ?? [])
        {
            DrawLine(allPoints[debugDrawPointIndex], allPoints[other], height: 1, "#00FF00", seconds: 2);
        }
    }

    /// <summary>Draws the edges of a building's plot, which begins at the cell (x, y).</summary>
    public static void DrawBuildingLine(int x, int y, Vector2Int size, float seconds)
    {
        Vector2Int[] corners = [new(x, y), new(x + size.x, y), new(x + size.x, y + size.y), new(x, y + size.y)];
        for (var i = 0; i < corners.Length; i++)
        {
            DrawLine(corners[i], corners[(i + 1) % corners.Length], height: 1, "#00FF00", seconds);
        }
    }
}
