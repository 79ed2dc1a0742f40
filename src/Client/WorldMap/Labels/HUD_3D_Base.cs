namespace Vantor.Game.WorldMap;

/// <summary>A label that stands in the world, before its unit's island, and looks at the camera.</summary>
public abstract class HUD_3D_Base : HUD_Base
{
    /// <summary>Units of the world for a point of the skin: seen from the usual height, that is a pixel of a small window.</summary>
    private const float _scale = 1.3f;

    /// <summary>The camera looks down like this.</summary>
    private const float _tilt = 45;

    private WorldPicture _picture = null!;
    private UnitView? _view;
    private Vector3 _home;
    private float _lowered;

    /// <summary>A name: others of them keep clear of it.</summary>
    public bool IsName => hudType is HUDType.Player or HUDType.Monster or HUDType.Npc or HUDType.Treasure or HUDType.TreasureMonster;

    /// <summary>Where it is in the world when it makes way for nobody.</summary>
    public Vector3 Home => Transform.Parent!.TransformPoint(_home);

    /// <summary>The interface says something else there.</summary>
    public bool IsCovered { set => _picture.Enabled = !value; }

    /// <summary>Where it stands, seen from its unit.</summary>
    protected virtual Vector3 Place => default;

    /// <param name="param">A point of the world where the label is to stand, in place of its own.</param>
    public override void Init(UnitData record, HUDType kind, HUD_UIType form, object? param)
    {
        base.Init(record, kind, form, param);
        Transform.LocalScale = new Vector3(_scale);
        Transform.LocalEulerAngles = new Vector3(_tilt, 0, 0);
        Transform.Position = param is Vector3 point ? point : Transform.Parent!.Position + Place;
        _home = Transform.LocalPosition;
        _view = Owner.GetComponentInParent<UnitView>();
        _lowered = 0;
    }

    /// <summary>Where it is seen when it makes way for nobody, in points of the screen; null behind the camera.</summary>
    public Rect? FindOnScreen(Camera camera)
    {
        const float empty = 0.1f; // above and below letters
        var seen = camera.WorldToScreenPoint(Home);
        var area = _picture.Area;
        var size = PointsPerUnit(camera, seen.Z) * _scale;
        return seen.Z <= 0 || area == default ? null
            : new Rect(seen.X + (area.X * size), seen.Y + ((area.Y + (empty * area.Height)) * size), area.Width * size, area.Height * size * (1 - (2 * empty)));
    }

    /// <summary>Where what stands on its unit's island is seen, in points of the screen.</summary>
    public Rect FindHouse(Camera camera)
    {
        const float breadth = 80;
        var roof = camera.WorldToScreenPoint(_view == null ? Home : _view.GetTopPoint());
        var foot = camera.WorldToScreenPoint(Home).Y;
        var width = PointsPerUnit(camera, roof.Z) * breadth;
        return new Rect(roof.X - (width / 2), foot, width, MathF.Max(0, roof.Y - foot));
    }

    /// <summary>Makes way, little by little. A name takes the face above it along.</summary>
    /// <param name="points">Of the screen, downwards.</param>
    public void Lower(Camera camera, float points)
    {
        const float quickness = 10;
        var way = points / PointsPerUnit(camera, camera.WorldToScreenPoint(Transform.Position).Z);
        if (MathF.Abs(way - _lowered) > 0.1f)
        {
            _lowered = float.Lerp(_lowered, way, MathF.Min(1, quickness * Time.Delta));
            Transform.LocalPosition = _home - (Vector3.Transform(Vector3.UnitY, Transform.LocalRotation) * _lowered);
        }
        if (IsName && _view != null && _view.GetHUD(HUDType.NpcIcon) is HUD_3D_Base face)
        {
            face.Lower(camera, points);
        }
    }

    protected override void Created() => _picture = Owner.GetOrAddComponent<WorldPicture>();

    private static float PointsPerUnit(Camera camera, float distance) =>
        Screen.Height / (2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
}
