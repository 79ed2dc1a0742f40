namespace Vantor.DevTools.Trials;

/// <summary>Shows copies of an object in rows around the spawner's position, each with a random rotation.</summary>
public sealed class Spawner : Component
{
    public SceneObject template = null!;
    public int Rows;
    public int Cols;
    public Vector2 Spacing;

    protected override void Started()
    {
        var corner = Transform.Position - (new Vector3(Spacing.X * Cols, 0, Spacing.Y * Rows) * 0.5f);
        for (var i = 0; i < Rows * Cols; i++)
        {
            var copy = SceneObject.Instantiate(template, Transform);
            copy.SetActive(true);
            copy.Transform.Position = corner + new Vector3(Spacing.X * (i % Cols), 0, Spacing.Y * (i / Cols));
            copy.Transform.EulerAngles = new Vector3(0, Random.Shared.Next(359), 0);
        }
    }
}
