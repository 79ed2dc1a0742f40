namespace Vantor.Render;

/// <summary>Tells a model's shaders where the ground for its shadow is. Also makes the model translucent.</summary>
[ForContent]
public sealed class Player_PlanarShadow : Component
{
    private const float _hiddenAlpha = 0.553f;
    private const float _outlineWidth = 0.039f;

    // The present shaders of models ignore _Width (of the outline), _ShadowFadeParams, _ShadowInvLen and _WorldPos.
    private static readonly PropertyId _width = "_Width";
    private static readonly PropertyId _plane = "_ShadowPlane";
    private static readonly PropertyId _fading = "_ShadowFadeParams";
    private static readonly PropertyId _length = "_ShadowInvLen";
    private static readonly PropertyId _direction = "_ShadowProjDir";
    private static readonly PropertyId _worldPosition = "_WorldPos";
    private static readonly PropertyId _alpha = "_AddAlpha";

    /// <summary>Height of the ground.</summary>
    public float worldH = -0.2f;

    private readonly PropertyBlock matBlock = new();
    private List<MeshRenderer> mRenderers = [];

    /// <summary>Whether the model is translucent.</summary>
    private bool bStealthing;
    private int _lastTransformVersion;

    /// <summary>Whether the model is translucent, for example because the unit is hidden from enemies.</summary>
    public bool Stealthing
    {
        get => bStealthing;
        set
        {
            if (value == bStealthing)
            {
                return;
            }
            if (value)
            {
                Enter_Stealth();
                return;
            }
            Exit_Stealth();
        }
    }

    /// <summary>Makes the model translucent, for example because the unit is hidden from enemies.</summary>
    public void Enter_Stealth()
    {
        SetAll(_alpha, new Vector4(_hiddenAlpha, 0, 0, 0));
        bStealthing = true;
    }

    /// <summary>Makes the model opaque again.</summary>
    public void Exit_Stealth()
    {
        if (bStealthing)
        {
            SetAll(_alpha, Vector4.UnitX);
            bStealthing = false;
        }
    }

    protected override void Created() => mRenderers = Owner.GetComponentsInChildren<MeshRenderer>(includeInactive: true);

    protected override void Activated()
    {
        var sun = Light.Main;
        var direction = sun == null ? Vector4.UnitZ : new Vector4(sun.Transform.Forward, 0);
        // The outline has the same width whatever the size of the model.
        SetAll(_width, new Vector4(_outlineWidth / Transform.LocalScale.X, 0, 0, 0));
        SetAll(_plane, new Vector4(0, 1, 0, worldH));
        SetAll(_fading, new Vector4(0, 1, 0.5f, 0));
        SetAll(_length, Vector4.Zero);
        SetAll(_direction, direction);
        _lastTransformVersion = -1;
    }

    protected override void LateFrame()
    {
        if (_lastTransformVersion != Transform.Version)
        {
            _lastTransformVersion = Transform.Version;
            SetAll(_worldPosition, new Vector4(Transform.Position, 0));
        }
    }

    /// <summary>Makes the model opaque again, in case only this component is destroyed.</summary>
    protected override void Destroyed() => Exit_Stealth();

    private void SetAll(PropertyId name, Vector4 value)
    {
        foreach (var renderer in mRenderers)
        {
            if (renderer != null && renderer.SharedMaterial != null)
            {
                renderer.GetPropertyBlock(matBlock);
                matBlock.SetVector(name, value);
                renderer.SetPropertyBlock(matBlock);
            }
        }
    }
}
