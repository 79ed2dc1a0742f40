namespace Vantor.Game.WorldMap;

/// <summary>Helpers for the paths of units.</summary>
public static class Common
{
    private static readonly List<Vector2> _smoothed = [];

    /// <summary>Rounds off the corners of a path: a corner becomes two points, one before and one after it. Corners beside a short segment stay.</summary>
    /// <param name="smooth_distance">Distance of the two points from the corner. A segment is short if it isn't longer than twice this distance.</param>
    /// <param name="iterate">Number of repetitions.</param>
    /// <param name="iterated_times">0 to halve the distance for the next repetition; a larger number shortens it more.</param>
    public static void SmoothLine(List<Vector2> path, float smooth_distance, int iterate, int iterated_times)
    {
        if (path.Count <= 2)
        {
            return;
        }
        _smoothed.Clear();
        _smoothed.Add(path[0]);
        for (var i = 1; i < path.Count - 1; i++)
        {
            var corner = path[i];
            var incoming = path[i] - path[i - 1];
            var outgoing = path[i + 1] - path[i];
            if (incoming.Length() > 2 * smooth_distance && outgoing.Length() > 2 * smooth_distance)
            {
                _smoothed.Add(corner - (Vector2.Normalize(incoming) * smooth_distance));
                _smoothed.Add(corner + (Vector2.Normalize(outgoing) * smooth_distance));
            }
            else
            {
                _smoothed.Add(corner);
            }
        }
        _smoothed.Add(path[^1]);
        path.Clear();
        path.AddRange(_smoothed);
        if (iterate != 0)
        {
            SmoothLine(path, smooth_distance / (iterated_times + 2), iterate - 1, 0);
        }
    }
}
