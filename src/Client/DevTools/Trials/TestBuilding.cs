namespace Vantor.DevTools.Trials;

/// <summary>A building on the island of <see cref="TestAutoScaleLod"/>. Draws the bounding boxes of the building and of its plot.</summary>
public sealed class TestBuilding : Component
{
    public Bounds buildingBounds;
    public Bounds plotAreaBounds;

    protected override void Started()
    {
        Draw(buildingBounds, Color.Parse("#FF00FF"));
        Draw(plotAreaBounds, Color.Parse("#BF00BF"));
    }

    private void Draw(Bounds box, Color color)
    {
        var height = box.Size with { X = 0, Z = 0 };
        Vector3[] corners = [box.Min, box.Min with { X = box.Max.X }, box.Max with { Y = box.Min.Y }, box.Min with { Z = box.Max.Z }];
        for (var i = 0; i < corners.Length; i++)
        {
            var (corner, next) = (corners[i], corners[(i + 1) % corners.Length]);
            Edge(corner, next);
            Edge(corner + height, next + height);
            Edge(corner, corner + height);
        }

        void Edge(Vector3 from, Vector3 to) => DebugLine.Draw(Transform.TransformPoint(from), Transform.TransformPoint(to), color);
    }
}
