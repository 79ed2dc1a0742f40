using Vantor.Render;

namespace Vantor.DevTools.Trials;

/// <summary>Shows a field of motionless particles, each rotated a little further than the one before.</summary>
public sealed class TestParticleRender : Component
{
    public int _rowCount = 100;
    public int _columnCount = 100;
    /// <summary>Distance between neighbouring particles of a column.</summary>
    public float _columnStepSize = 1;
    /// <summary>Distance between neighbouring particles of a row.</summary>
    public float _rowStepSize = 1;
    public Mesh _targetMesh = null!;
    public Material _targetMaterial = null!;

    public ParticleRender _particleRender { get; } = new();

    protected override void Started()
    {
        _particleRender.Init(Owner, _rowCount * _columnCount, _targetMesh, _targetMaterial);
        for (var index = 0; index < _rowCount * _columnCount; index++)
        {
            var position = Transform.Position + new Vector3(_columnStepSize * (index / _columnCount), 0, _rowStepSize * (index % _columnCount));
            _particleRender.SetParticleData(index, position, new Vector3(0, index % 360, 0), Vector3.One, Color.White);
        }
        _particleRender.ApplyTransforms();
    }
}
