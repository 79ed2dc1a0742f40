namespace Vantor.Battle.Pools;

/// <summary>Makes the object's <see cref="LineRenderer"/> look like a bolt of lightning between the ends of the line.</summary>
[ForContent]
public sealed class LightingChain : Component
{
    /// <summary>Range of the random offset of the first bend. Later bends have smaller offsets.</summary>
    public float maxOffset = 5;

    /// <summary>How often the line is divided in half.</summary>
    public int maxDivisionTimes = 10;

    /// <summary>Height that each frame adds to both ends. The lightning keeps rising unless the ends are set anew in each frame.</summary>
    public float yOffset;

    /// <summary>Whether the lightning is drawn. If not, the object deactivates itself.</summary>
    public bool show;

    private readonly List<Vector3> _linePosList = [];
    private LineRenderer _lineRender = null!;

    protected override void Created() => _lineRender = GetComponent<LineRenderer>()!;

    protected override void Deactivated() => _lineRender.SetPoints(Vector3.Zero, Vector3.Zero);

    protected override void LateFrame()
    {
        if (Time.Scale == 0 || !show)
        {
            Owner.SetActive(false);
            return;
        }
        if (_lineRender.PointCount == 0)
        {
            return; // the ends of the line aren't set yet
        }
        var lift = new Vector3(0, yOffset, 0);
        var start = _lineRender.GetPoint(0) + lift;
        var end = _lineRender.GetPoint(_lineRender.PointCount - 1) + lift;
        _linePosList.Clear();
        CollectLinePos(start, end, maxOffset, divisionTimes: 1);
        _linePosList.Add(end);
        _lineRender.SetPoints(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_linePosList));
    }

    /// <summary>Adds the points of a part of the line.</summary>
    private void CollectLinePos(Vector3 startPos, Vector3 destPos, float displace, int divisionTimes)
    {
        if (divisionTimes > maxDivisionTimes)
        {
            _linePosList.Add(startPos);
            return;
        }
        var randomOffset = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle()) - new Vector3(0.5f);
        var middle = ((startPos + destPos) / 2) + (randomOffset * displace);
        CollectLinePos(startPos, middle, displace / 2, divisionTimes + 1);
        CollectLinePos(middle, destPos, displace / 2, divisionTimes + 1);
    }
}
