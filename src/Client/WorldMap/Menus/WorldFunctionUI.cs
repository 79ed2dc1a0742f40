using Vantor.Controller.Sound;
using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>Shows an open menu (<see cref="Function_Base"/>) around its unit on the map: the buttons, and below them the unit's name.</summary>
public sealed class WorldFunctionUI : SkinPart
{
    private const int _openSound = 253;

    /// <summary>Number of buttons that are created in advance.</summary>
    private const int TEMP_COUNT = 4;

    /// <summary>Space that buttons and name need on each side of the menu's centre.</summary>
    private static readonly Vector2 _halfSize = new(160, 150);

    /// <summary>Space that a menu leaves free at the top of the screen, for the bar with the resources and the countdowns below it.</summary>
    private const float _topRowsHeight = 120;

    /// <summary>Highest position of the name below one or two buttons. Higher up, the name would touch their captions.</summary>
    private const float _maxNameY = 10;

    /// <summary>Highest position of the name below three or more buttons, which reach further down at the sides.</summary>
    private const float _maxNameYWithThreeButtons = -62;

    /// <summary>Additional distance of the buttons from the centre of a lord (a strong monster), whose face they would otherwise hide.</summary>
    private const float _extraRadiusAroundLord = 52;

    /// <summary>Minimum distance between the centres of the player's island and a button with its caption, so that neither is covered.</summary>
    private static readonly Vector2 _minDistanceToOwnIsland = new(115, 90);

    /// <summary>Area of the player's own island relative to its centre, from the name below it to its roof.</summary>
    private static readonly Rect _ownIslandArea = new(-70, -88, 140, 144);

    /// <summary>Offsets from the wanted position of the name at which a free place is searched, the shortest first. In canvas units.</summary>
    private static readonly Vector2[] _nameOffsets =
    [
        .. from up in Enumerable.Range(-35, 71)
           from right in Enumerable.Range(-35, 71)
           orderby (right * right) + (up * up)
           select new Vector2(right, up) * 4,
    ];

    private readonly List<WorldFunctionBtn> _curBtns = [];

    /// <summary>Arranges the buttons on an arc above the unit.</summary>
    private FanLayout _fan = null!;

    /// <summary>Radius of the buttons' arc around most units.</summary>
    private float _buttonRadius;
    private ChosenRing? _ring;

    /// <summary>The displayed object of the menu's unit; null until it is loaded.</summary>
    private UnitView? _view;

    /// <summary>
    /// Where the player's own island will be when it and the camera have stopped, relative to the menu's unit. In canvas units. Null if the menu belongs
    /// to the player's own island, or if the island or the menu's unit isn't on the map.
    /// </summary>
    private Vector2? _ownIslandOffset;

    /// <summary>The areas that the name must not cover.</summary>
    private readonly List<Rect> _occupiedAreas = [];

    /// <summary>Default position of the name, used until the unit's own name label is known.</summary>
    private Vector2 _defaultNamePosition;

    /// <summary>The unit's own name label. It is hidden while the menu shows the name at its place.</summary>
    private HUD_3D_Base? _label;

    private RectTransform NamePlate => (RectTransform)Controls.Get("GO_Name").Transform;

    /// <summary>The open menu; null for none.</summary>
    public Function_Base? function { get; private set; }

    /// <summary>Opens a menu around its unit.</summary>
    /// <param name="ring">The ring around the selected unit.</param>
    public void Show(Function_Base menu, ChosenRing ring)
    {
        SetMainButtonsHidden(isHidden: true, menu.extraId);
        function = menu;
        _ring = ring;
        ReleaseUnit();
        NamePlate.AnchoredPosition = _defaultNamePosition;
        _fan.Radius = _buttonRadius + (menu.unitType == EUnitType.LordMonster ? _extraRadiusAroundLord : 0);
        Controls.Get<Label>("Text_Name").Text = GetTitle(menu);
        Controls.Get<Label>("Text_Info").Text = menu.info;
        Controls.Get("Text_Info").SetActive(menu.info != "");
        Owner.SetActive(true);
        RefreshUI();
        for (var i = 0; i < menu.showBtns.Count; i++)
        {
            _curBtns[i].PlayAnim(i);
        }
        FollowUnit();
        SoundController.singleton.PlaySound(_openSound, source: null);
    }

    public void Hide()
    {
        SetMainButtonsHidden(isHidden: false);
        Owner.SetActive(false);
        ReleaseUnit();
        WorldHUD_Creator.singleton.MenuNameArea = WorldHUD_Creator.singleton.MenuButtonsArea = null; // the names of other units can use these areas again
        function?.OnClose();
        function = null;
    }

    /// <summary>Updates the buttons from the open menu.</summary>
    public void RefreshUI()
    {
        var buttons = function?.showBtns ?? [];
        MakeButtons(buttons.Count);
        for (var i = 0; i < _curBtns.Count; i++)
        {
            _curBtns[i].Owner.SetActive(i < buttons.Count);
            if (i < buttons.Count)
            {
                _curBtns[i].Init(buttons[i]);
            }
        }
    }

    protected override void Created()
    {
        Controls.Get("FuncBtn").SetActive(false);
        _defaultNamePosition = NamePlate.AnchoredPosition;
        _fan = Controls.Get("Buttons").GetComponent<FanLayout>()!;
        _buttonRadius = _fan.Radius;
        MakeButtons(TEMP_COUNT);
    }

    protected override void LateFrame() => FollowUnit();

    /// <summary>Hides the main screen's buttons when a menu opens, or shows them again when it closes. The tutorial notices this, too.</summary>
    /// <param name="extraId">
    /// Only for the tutorial. If the menu opens because the player's island has jumped to a distant unit: this unit's id in the NPC table; else 0.
    /// </param>
    internal static void SetMainButtonsHidden(bool isHidden, int extraId = 0) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_ShowFunctionUI, isHidden ? 1 : 0, extraId);

    private void MakeButtons(int count)
    {
        var template = Controls.Get("FuncBtn");
        while (_curBtns.Count < count)
        {
            _curBtns.Add(SceneObject.Instantiate(template, template.Transform.Parent).AddComponent<WorldFunctionBtn>());
        }
    }

    private static string GetTitle(Function_Base menu)
    {
        if (menu.unitType == EUnitType.Home)
        {
            return menu.unitLogic?.data is HomeData { role: var role } ? WithLevel(Label.Escape(role.name), role.level) : "";
        }
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(menu.npcId) is not { } npc)
        {
            return "";
        }
        return menu.unitType.isTargetType(EUnitType.Monster) ? WithLevel(Text(npc.NameId), npc.Lv) : Text(npc.NameId);
    }

    private static string WithLevel(string name, int level) => $"{name} <color=#FFF770>{GameStringMgr.GetInstance().GetLv()}{level}</color>";

    /// <summary>Returns the value of <see cref="_ownIslandOffset"/> for a menu.</summary>
    private static Vector2? FindOwnIsland(Function_Base menu)
    {
        if (menu.unitLogic is not { data: var unit } || WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is not HomeLogic home || home.data == unit)
        {
            return null;
        }
        var end = home.moveState.movePathInfo is { segments: [.., var last] } ? last.end : home.data.worldPos;
        // If the camera is still moving, subtracting its remaining way gives the positions on the screen after the camera has stopped.
        var cameraWay = WorldMapCameraImpl.GetInstance().remainingWay;
        return UIMgr.instance.GetUIPosition(end - cameraWay) - UIMgr.instance.GetUIPosition(unit.worldPos - cameraWay);
    }

    /// <summary>Returns the part of the buttons' arc that the player's own island covers, or will cover when it has arrived. In degrees.</summary>
    private (float From, float To) FindCoveredArc(Vector2 offset)
    {
        const int step = 5;
        const int maxHalfArc = 90;
        var middle = float.RadiansToDegrees(MathF.Atan2(offset.X, offset.Y));
        var halfArc = 0;
        while (halfArc < maxHalfArc && (IsCovered(middle - halfArc) || IsCovered(middle + halfArc))) // widens the arc on both sides until its ends are free
        {
            halfArc += step;
        }
        return (middle - halfArc, middle + halfArc);

        bool IsCovered(float angle)
        {
            var (x, up) = MathF.SinCos(float.DegreesToRadians(angle));
            return (((new Vector2(x, up) * _fan.Radius) - offset) / _minDistanceToOwnIsland).LengthSquared() < 1;
        }
    }

    /// <summary>Shows the labels of the menu's unit again.</summary>
    private void ReleaseUnit()
    {
        if (_view != null)
        {
            _view.AreLabelsShown = true;
        }
        _view = null;
        _label = null;
    }

    /// <summary>
    /// Moves the menu to its unit, but keeps it completely on the screen. The menu is placed where the unit will be once the camera has stopped moving, so
    /// that the buttons don't move away from the finger.
    /// </summary>
    private void FollowUnit()
    {
        if (function?.unitLogic is not { } unit)
        {
            return;
        }
        if (_view == null && unit.view is var loaded && loaded != null) // the unit may be loaded only now
        {
            _view = loaded;
            _view.AreLabelsShown = false;
        }
        if (_view != null)
        {
            _ring?.Show(_view);
            _label = _label == null ? _view.NameLabel : _label;
        }
        var transform = (RectTransform)Transform;
        var parent = (RectTransform)Transform.Parent!;
        var maxOffset = Vector2.Max((parent.Size / 2) - _halfSize, Vector2.Zero);
        _ownIslandOffset = FindOwnIsland(function); // changes when the server corrects the island's goal, and when the camera jumps
        _fan.Gap = _ownIslandOffset is { } offset ? FindCoveredArc(offset) : default;
        var cameraWay = WorldMapCameraImpl.GetInstance().remainingWay;
        var unitPosition = UIMgr.instance.GetUIPosition((_view != null ? _view.GetCenterPoint() : unit.data.worldPos) - cameraWay);
        var spaceAbove = _topRowsHeight + _fan.Radius - _buttonRadius;
        transform.AnchoredPosition = Vector2.Clamp(unitPosition, -maxOffset, maxOffset - new Vector2(0, spaceAbove));
        var name = NamePlate;
        var wantedPosition = _label == null ? _defaultNamePosition
            : FindNamePosition(UIMgr.instance.GetUIPosition(_label.UsualPosition - cameraWay).Y, unitPosition.Y, function.showBtns.Count);
        name.AnchoredPosition = FindFreePosition(wantedPosition, name.Size, unitPosition - transform.AnchoredPosition);
        // The names of other units make room for these areas.
        WorldHUD_Creator.singleton.MenuNameArea = LabelArranger.AreaOf(name);
        WorldHUD_Creator.singleton.MenuButtonsArea = FindButtonArea();
    }

    /// <summary>
    /// Returns the wanted position of the name, relative to the menu: at the unit's own label, but never so high that the name touches the buttons' captions.
    /// </summary>
    /// <param name="labelY">Vertical position of the unit's own label on the screen.</param>
    /// <param name="unitY">Vertical position of the unit on the screen.</param>
    private Vector2 FindNamePosition(float labelY, float unitY, int buttonCount)
    {
        // At the bottom of the screen, the menu is above its unit, so that the whole menu is visible. The name then moves up with the menu.
        var menuY = ((RectTransform)Transform).AnchoredPosition.Y;
        var highestY = buttonCount < 3 ? _maxNameY : _maxNameYWithThreeButtons;
        return new Vector2(0, MathF.Min(labelY - MathF.Min(unitY, menuY), highestY));
    }

    /// <summary>
    /// Returns the free position for the name that is closest to the wanted one. Prefers positions that are nearer to the menu's unit than to the player's
    /// own island, because the name would otherwise seem to belong to the own island.
    /// </summary>
    /// <param name="unit">Position of the menu's unit relative to the menu.</param>
    private Vector2 FindFreePosition(Vector2 wantedPosition, Vector2 size, Vector2 unit)
    {
        _occupiedAreas.Clear();
        if (_ownIslandOffset is { } offset)
        {
            _occupiedAreas.Add(_ownIslandArea with { X = _ownIslandArea.X + unit.X + offset.X, Y = _ownIslandArea.Y + unit.Y + offset.Y });
        }
        foreach (var button in _curBtns)
        {
            if (button.Owner.ActiveSelf)
            {
                _occupiedAreas.Add(button.FindArea((RectTransform)Transform));
            }
        }
        Vector2? besideOwnIsland = null;
        foreach (var nameOffset in _nameOffsets)
        {
            var position = wantedPosition + nameOffset;
            var isNearOwnIsland = IsNearOwnIsland(position);
            if ((isNearOwnIsland && besideOwnIsland != null) || !IsFree(position))
            {
                continue;
            }
            if (!isNearOwnIsland)
            {
                return position;
            }
            besideOwnIsland = position;
        }
        return besideOwnIsland ?? wantedPosition;

        bool IsNearOwnIsland(Vector2 position) =>
            _ownIslandOffset is { } own && Vector2.DistanceSquared(position, unit + own) < Vector2.DistanceSquared(position, unit);

        bool IsFree(Vector2 middle)
        {
            var area = new Rect(middle.X - (size.X / 2), middle.Y - (size.Y / 2), size.X, size.Y);
            foreach (var occupied in _occupiedAreas)
            {
                if (occupied.Overlaps(area))
                {
                    return false;
                }
            }
            return true;
        }
    }

    /// <summary>Returns the area of all visible buttons, in screen points.</summary>
    private Rect FindButtonArea()
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var button in _curBtns)
        {
            if (button.Owner.ActiveSelf)
            {
                var area = LabelArranger.AreaOf((RectTransform)button.Transform);
                (low, high) = (Vector2.Min(low, area.Min), Vector2.Max(high, area.Max));
            }
        }
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
