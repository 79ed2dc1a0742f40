namespace Vantor.Game.WorldMap;

/// <summary>The base class of labels that stand in the world, at their unit's island, and face the camera.</summary>
public abstract class HUD_3D_Base : HUD_Base
{
    /// <summary>Scene units for each point of the label's skin.</summary>
    private const float _scale = 1.3f;

    /// <summary>Degrees by which the camera looks down. The label is tilted as much.</summary>
    private const float _tilt = 45;

    private WorldPicture _picture = null!;
    private UnitView? _view;

    /// <summary><see cref="UsualPosition"/>, but relative to the unit.</summary>
    private Vector3 _usualPosition;

    /// <summary>How far the label is below its usual position, in scene units; negative if it is above.</summary>
    private float _loweredDistance;

    /// <summary>Whether the label shows a name. Such labels keep clear of each other.</summary>
    public bool IsName => hudType is HUDType.Player or HUDType.Monster or HUDType.Npc or HUDType.Treasure or HUDType.TreasureMonster;

    /// <summary>The label's usual position in the world, where it is unless it has to make room for others.</summary>
    public Vector3 UsualPosition => Transform.Parent!.TransformPoint(_usualPosition);

    /// <summary>Whether an element of the interface covers the label. The label is then hidden.</summary>
    public bool IsCovered { set => _picture.Enabled = !value; }

    /// <summary>Position of the label relative to its unit.</summary>
    protected virtual Vector3 OffsetFromUnit => default;

    /// <param name="param">The label's position in the world, if it is a <see cref="Vector3"/>. Otherwise, <see cref="OffsetFromUnit"/> gives the position.</param>
    public override void Init(UnitData record, HUDType kind, HUD_UIType uiType, object? param)
    {
        base.Init(record, kind, uiType, param);
        Transform.LocalScale = new Vector3(_scale);
        Transform.LocalEulerAngles = new Vector3(_tilt, 0, 0);
        Transform.Position = param is Vector3 point ? point : Transform.Parent!.Position + OffsetFromUnit;
        _usualPosition = Transform.LocalPosition;
        _view = Owner.GetComponentInParent<UnitView>();
        _loweredDistance = 0;
    }

    /// <summary>Returns the area of the label at its usual position, in screen points; null if it is empty or behind the camera.</summary>
    public Rect? FindOnScreen(Camera camera)
    {
        const float emptyPart = 0.1f; // part of the label's height that is empty above the letters, and again below them
        var screenPoint = camera.WorldToScreenPoint(UsualPosition);
        var area = _picture.Area;
        var isBehindCamera = screenPoint.Z <= 0;
        if (isBehindCamera || area == default)
        {
            return null;
        }
        var size = PointsPerUnit(camera, screenPoint.Z) * _scale;
        return new Rect(screenPoint.X + (area.X * size), screenPoint.Y + ((area.Y + (emptyPart * area.Height)) * size), area.Width * size, area.Height * size * (1 - (2 * emptyPart)));
    }

    /// <summary>Returns the area that the buildings or the character on the unit's island cover, in screen points.</summary>
    public Rect FindBuildingsOnScreen(Camera camera)
    {
        const float islandWidth = 80;
        var roof = camera.WorldToScreenPoint(_view == null ? UsualPosition : _view.GetTopPoint());
        var foot = camera.WorldToScreenPoint(UsualPosition).Y;
        var width = PointsPerUnit(camera, roof.Z) * islandWidth;
        return new Rect(roof.X - (width / 2), foot, width, MathF.Max(0, roof.Y - foot));
    }

    /// <summary>Moves the label gradually to a distance below its usual position. A name label also moves the portrait above it.</summary>
    /// <param name="points">The distance in screen points; negative for a position above.</param>
    public void MoveDown(Camera camera, float points)
    {
        const float speed = 10;
        var distance = points / PointsPerUnit(camera, camera.WorldToScreenPoint(Transform.Position).Z);
        if (MathF.Abs(distance - _loweredDistance) > 0.1f)
        {
            _loweredDistance = float.Lerp(_loweredDistance, distance, MathF.Min(1, speed * Time.Delta));
            Transform.LocalPosition = _usualPosition - (Vector3.Transform(Vector3.UnitY, Transform.LocalRotation) * _loweredDistance);
        }
        if (IsName && _view != null && _view.GetHUD(HUDType.NpcIcon) is HUD_3D_Base portrait)
        {
            portrait.MoveDown(camera, points);
        }
    }

    protected override void Created() => _picture = Owner.GetOrAddComponent<WorldPicture>();

    /// <summary>Returns how many screen points a scene unit covers at a distance from the camera.</summary>
    private static float PointsPerUnit(Camera camera, float distance) =>
        Screen.Height / (2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
}
