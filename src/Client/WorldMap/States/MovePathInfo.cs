using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>A path in the scene, and the unit's progress on it.</summary>
public sealed class MovePathInfo
{
    /// <summary>
    /// On a path that is younger than this many seconds, the unit starts at its current position. On an older path, it starts where it should be by now.
    /// </summary>
    private const float _maxAgeToStartFromHere = 1.5f;

    /// <summary>Minimum duration of a segment in seconds, which avoids a division by zero.</summary>
    private const float _minCostTime = 1e-6f;

    /// <param name="position">The unit's current position.</param>
    public MovePathInfo(PathData path, MapBase map, Vector3 position)
    {
        callBackAttachment = path.attachment;
        const float secondsPerMillisecond = 0.001f;
        var duration = (path.endTime - path.startTime) * secondsPerMillisecond;
        var elapsed = Math.Max(0, (path.currentTime - path.startTime) * secondsPerMillisecond);
        var begin = map.GetClientWorldPosByServerWorldPos(path.points[0]);
        var totalLength = 0f;
        for (var i = 1; i < path.points.Count; i++)
        {
            var end = map.GetClientWorldPosByServerWorldPos(path.points[i]);
            var length = Vector3.Distance(begin, end);
            segments.Add(new PathSegment(begin, end, length));
            totalLength += length;
            begin = end;
        }
        if (elapsed < _maxAgeToStartFromHere)
        {
            segments[0] = segments[0] with { begin = position, length = Vector3.Distance(position, segments[0].end) };
            elapsed = 0;
        }
        var velocity = duration > 0 ? totalLength / duration : 0; // the average speed on the path that the server sent
        for (var i = 0; i < segments.Count; i++)
        {
            var costTime = Math.Max(_minCostTime, velocity > 0 ? segments[i].length / velocity : 0);
            segments[i] = segments[i] with { costTime = costTime, flag = ESpeedFlag.Uniform, beginVelocity = velocity, endVelocity = velocity };
        }
        while (currentSegmentIndex < segments.Count - 1 && elapsed > segments[currentSegmentIndex].costTime)
        {
            elapsed -= segments[currentSegmentIndex].costTime;
            currentSegmentIndex++;
        }
        spentTime = elapsed;
    }

    public List<PathSegment> segments { get; } = [];

    /// <summary>Index of the segment on which the unit is; after the last segment, the number of segments.</summary>
    public int currentSegmentIndex { get; set; }

    /// <summary>Seconds that the unit had already spent on the current segment when the path was received.</summary>
    public float spentTime { get; }

    /// <summary>The purpose of the march, which is reported when the unit arrives.</summary>
    public PathData.ArrivedAttachment callBackAttachment { get; }
}
