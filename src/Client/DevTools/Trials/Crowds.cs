/*
 * Fills a scene with many objects or particles, to try out different ways of drawing them. Each
 * component does its work once, in Started, and computes each place from a running index, by
 * division and remainder where there are rows and columns. The components share no state; they
 * differ in how copies are made: by the instancing system, as particles of one ParticleRender, or
 * as ordinary instances of a template.
 */
using Vantor.Battle.Widgets;
using Vantor.Game.RenderInstantiate;
using Vantor.Render;

namespace Vantor.DevTools.Trials;

/// <summary>Shows thousands of copies of an object, drawn by the game's own instancing.</summary>
public sealed class GPUInstancingSystemTest : Component
{
    public SceneObject source = null!;

    /// <summary>Number of copies.</summary>
    public int generateMaxCount = 3000;

    /// <summary>Distance between neighbouring copies.</summary>
    public float blockSize = 3;

    protected override void Started()
    {
        for (var i = 0; i < generateMaxCount; i++)
        {
            var copy = RenderInstantiateSystem.Instance.InstantiateWithDummy(source);
            // A copy that is null leaves a gap, because places depend on i alone.
            if (copy != null)
            {
                copy.Transform.SetParent(Transform);
                // With 3000 copies a row has 54 places, the root rounded down. Copy 55 is then at
                // column 1, row 1, which is (3, 0, 3) from this object.
                copy.Transform.Position = Transform.Position + GPUInstancingTest.PositionOf(i, generateMaxCount, blockSize);
            }
        }
    }
}

/// <summary>Shows a field of motionless particles, each rotated a little further than the one before.</summary>
public sealed class TestParticleRender : Component
{
    public int _rowCount = 100;
    public int _columnCount = 100;
    public float _columnStepSize = 1;
    public float _rowStepSize = 1;
    public Mesh _targetMesh = null!;
    public Material _targetMaterial = null!;

    public ParticleRender _particleRender { get; } = new();

    protected override void Started()
    {
        // Reserves rows times columns particles, the same product that bounds the loop, so each
        // index fits.
        _particleRender.Init(Owner, _rowCount * _columnCount, _targetMesh, _targetMaterial);
        for (var index = 0; index < _rowCount * _columnCount; index++)
        {
            // With 100 columns, index 205 gives 2 steps along x and 5 along z.
            var position = Transform.Position + new Vector3(_columnStepSize * (index / _columnCount), 0, _rowStepSize * (index % _columnCount));
            _particleRender.SetParticleData(index, position, new Vector3(0, index % 360, 0), Vector3.One, Color.White);
        }
        _particleRender.ApplyTransforms();
    }
}

/// <summary>Shows rows of copies of an object around its own position, each with a random rotation.</summary>
public sealed class Spawner : Component
{
    public SceneObject template = null!;
    public int Rows;
    public int Cols;
    public Vector2 Spacing;

    protected override void Started()
    {
        var corner = Transform.Position - (new Vector3(Spacing.X * Cols, 0, Spacing.Y * Rows) * 0.5f);
        // If Cols is 0 the loop does not run, so the division by Cols below is never reached.
        for (var i = 0; i < Rows * Cols; i++)
        {
            var copy = SceneObject.Instantiate(template, Transform);
            copy.SetActive(true);
            copy.Transform.Position = corner + new Vector3(Spacing.X * (i % Cols), 0, Spacing.Y * (i / Cols));
            // The upper bound is exclusive: whole angles from 0 to 358.
            copy.Transform.EulerAngles = new Vector3(0, Random.Shared.Next(359), 0);
        }
    }
}

/// <summary>Shows a hundred power bars with random values, one below the other.</summary>
public sealed class NewHpGI_Test : Component
{
    public SceneObject template = null!;

    protected override void Started()
    {
        const int bars = 100;
        const float distance = 0.8f;
        // Runs from 100 down to 1, so the offsets go from 80 to 0.8 and no copy takes the place
        // with offset 0.
        for (var i = bars; i > 0; i--)
        {
            var copy = SceneObject.Instantiate(template, Transform);
            copy.SetActive(true);
            copy.Transform.Position -= new Vector3(0, distance * i, 0);
            copy.GetComponent<PowerBarRenderer>().IfThere(static bar =>
            {
                // Set first, because it bounds the current value: a total of 300 allows 0 to 299.
                bar.totalValue = Random.Shared.Next(300, 7000);
                bar.currentValue = Random.Shared.NextInt64(bar.totalValue);
            });
        }
        template.SetActive(true);
    }
}
