namespace Vantor.Game.WorldMap;

/// <summary>A label that stands in the world, before its unit's island, and looks at the camera.</summary>
public abstract class HUD_3D_Base : HUD_Base
{
    /// <summary>Units of the world for a point of the skin: seen from the usual height, that is a pixel of a small window.</summary>
    private const float _scale = 1.49f;

    /// <summary>The camera looks down like this.</summary>
    private const float _tilt = 45;

    /// <summary>So far towards the camera no island hides it.</summary>
    private const float _nearer = 110;

    /// <summary>Where it stands, seen from its unit.</summary>
    protected virtual Vector3 Place => default;

    /// <param name="param">A point of the world where the label is to stand, in place of its own.</param>
    public override void Init(UnitData record, HUDType kind, HUD_UIType form, object? param)
    {
        base.Init(record, kind, form, param);
        Transform.LocalScale = new Vector3(_scale);
        Transform.LocalEulerAngles = new Vector3(_tilt, 0, 0);
        SetPos(param is Vector3 point ? point : Place, param is not Vector3);
    }

    public void SetPos(Vector3 pos, bool isLocal)
    {
        if (isLocal)
        {
            Transform.LocalPosition = pos;
        }
        else
        {
            Transform.Position = pos;
        }
        Transform.Position -= Transform.Forward * _nearer;
    }

    protected override void Created() => Owner.GetOrAddComponent<WorldPicture>();
}
