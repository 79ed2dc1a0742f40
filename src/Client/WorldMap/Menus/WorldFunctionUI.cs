using Vantor.Controller.Sound;
using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>The buttons around somebody on the map, and his name below him. It stays with him.</summary>
public sealed class WorldFunctionUI : SkinPart
{
    private const int _appears = 253;

    /// <summary>Buttons that are there from the beginning.</summary>
    private const int TEMP_COUNT = 4;

    /// <summary>What the buttons and the name need to each side, and the bar at the top above them.</summary>
    private static readonly Vector2 _half = new(160, 150);
    private const float _top = 60;

    /// <summary>Between these the bar at the top is all there is; the quests stand left of them, the small map right.</summary>
    private const float _quests = -120;
    private const float _map = 320;
    private const float _belowThem = 130;

    /// <summary>As high as a name can stand without touching the buttons' captions. From three on they also stand at its sides.</summary>
    private const float _belowButtons = 10;
    private const float _belowThree = -62;

    /// <summary>A lord is so large that the buttons would hide his face: they are this much further from his middle.</summary>
    private const float _aroundLord = 52;

    /// <summary>From the middle of the player's own island to that of a button with its caption, so that neither lies over the other.</summary>
    private static readonly Vector2 _besideOwn = new(115, 90);

    /// <summary>From the middle of the player's own island to its shores and its roof.</summary>
    private static readonly Rect _ownShape = new(-70, -48, 140, 104);

    private readonly List<WorldFunctionBtn> _curBtns = [];
    private FanLayout _fan = null!;
    private float _around;
    private ChosenRing? _ring;
    private UnitView? _view;

    /// <summary>The way from whoever the menu is about to the player's own island, where that comes to rest. Null for the player himself.</summary>
    private Vector2? _wayToOwn;

    /// <summary>What the name keeps clear of.</summary>
    private readonly List<Rect> _taken = [];

    /// <summary>Where the name stands as long as no label says how low he reaches.</summary>
    private Vector2 _namePlace;

    /// <summary>The menu says his name where it is otherwise.</summary>
    private HUD_3D_Base? _label;

    private RectTransform NamePlate => (RectTransform)Controls.Get("GO_Name").Transform;

    /// <summary>The menu shown; null while the bar is hidden.</summary>
    public Function_Base? function { get; private set; }

    /// <param name="ring">Lies around whoever the menu is about.</param>
    public void Show(Function_Base menu, ChosenRing ring)
    {
        Tell(1, menu.extraId);
        function = menu;
        _ring = ring;
        ReleaseView();
        NamePlate.AnchoredPosition = _namePlace;
        _fan.Radius = _around + (menu.unitType == EUnitType.LordMonster ? _aroundLord : 0);
        _wayToOwn = FindOwnIsland(menu);
        _fan.Gap = _wayToOwn is { } way ? FindCovered(way) : default;
        Controls.Get<Label>("Text_Name").Text = GetTitle(menu);
        Controls.Get<Label>("Text_Info").Text = menu.info;
        Controls.Get("Text_Info").SetActive(menu.info != "");
        Owner.SetActive(true);
        RefreshUI();
        for (var i = 0; i < menu.showBtns.Count; i++)
        {
            _curBtns[i].PlayAnim(i);
        }
        Follow();
        SoundController.singleton.PlaySound(_appears, null);
    }

    public void Hide()
    {
        Tell(0, 0);
        Owner.SetActive(false);
        ReleaseView();
        WorldHUD_Creator.singleton.MenuName = WorldHUD_Creator.singleton.MenuButtons = null;
        function?.OnClose();
        function = null;
    }

    /// <summary>Shows the menu's buttons as they are now.</summary>
    public void RefreshUI()
    {
        var styles = function?.showBtns ?? [];
        MakeButtons(styles.Count);
        for (var i = 0; i < _curBtns.Count; i++)
        {
            _curBtns[i].Owner.SetActive(i < styles.Count);
            if (i < styles.Count)
            {
                _curBtns[i].Init(styles[i]);
            }
        }
    }

    protected override void Created()
    {
        Controls.Get("FuncBtn").SetActive(false);
        _namePlace = NamePlate.AnchoredPosition;
        _fan = Controls.Get("Buttons").GetComponent<FanLayout>()!;
        _around = _fan.Radius;
        MakeButtons(TEMP_COUNT);
    }

    protected override void LateFrame() => Follow();

    /// <summary>The main screen makes room while a menu is open.</summary>
    private static void Tell(int isShown, int extraId) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_ShowFunctionUI, isShown, extraId);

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

    private static Vector2? FindOwnIsland(Function_Base menu)
    {
        if (menu.unitLogic is not { data: var unit } || WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is not HomeLogic home || home.data == unit)
        {
            return null;
        }
        var end = home.moveState.movePathInfo is { segments: [.., var last] } ? last.end : home.data.worldPos;
        return UIMgr.instance.GetUIPosition(end) - UIMgr.instance.GetUIPosition(unit.worldPos);
    }

    /// <summary>The part of the arc where the player's own island is, or where it will be when it has arrived.</summary>
    private (float From, float To) FindCovered(Vector2 way)
    {
        const int step = 5;
        var middle = float.RadiansToDegrees(MathF.Atan2(way.X, way.Y));
        var half = 0;
        while (half < 90 && (IsCovered(middle - half) || IsCovered(middle + half)))
        {
            half += step;
        }
        return (middle - half, middle + half);

        bool IsCovered(float angle)
        {
            var (x, up) = MathF.SinCos(float.DegreesToRadians(angle));
            return (((new Vector2(x, up) * _fan.Radius) - way) / _besideOwn).LengthSquared() < 1;
        }
    }

    private void ReleaseView()
    {
        if (_view != null)
        {
            _view.AreNamesShown = true;
        }
        _view = null;
        _label = null;
    }

    /// <summary>All of it stays on the screen, as long as any of it does. It waits where he will be seen when the picture has come to rest, so that no button glides away from a finger.</summary>
    private void Follow()
    {
        if (function?.unitLogic is not { } unit)
        {
            return;
        }
        if (_view == null && unit.view is var seen && seen != null) // he may come into sight only now
        {
            _view = seen;
            _view.AreNamesShown = false;
        }
        if (_view != null)
        {
            _ring?.Show(_view);
            _label = _label == null ? _view.NameLabel : _label;
        }
        var place = (RectTransform)Transform;
        var parent = (RectTransform)Transform.Parent!;
        var room = Vector2.Max((parent.Size / 2) - _half, Vector2.Zero);
        var way = WorldMapCameraImpl.GetInstance().wayToGlide;
        var middle = UIMgr.instance.GetUIPosition((_view != null ? _view.GetCenterPoint() : unit.data.worldPos) - way);
        var top = (middle.X is < _quests or > _map ? _belowThem : _top) + _fan.Radius - _around;
        place.AnchoredPosition = Vector2.Clamp(middle, -room, room - new Vector2(0, top));
        var name = NamePlate;
        var wish = _namePlace;
        if (_label != null)
        {
            // Where the buttons make way for the top of the screen, the name stays below its island, as long as it is below them.
            var lowered = MathF.Max(0, middle.Y - place.AnchoredPosition.Y);
            var natural = UIMgr.instance.GetUIPosition(_label.Home - way).Y - middle.Y;
            wish = new Vector2(0, MathF.Min(natural + lowered, function.showBtns.Count < 3 ? _belowButtons : _belowThree));
        }
        name.AnchoredPosition = FindFree(wish, name.Size, middle - place.AnchoredPosition);
        WorldHUD_Creator.singleton.MenuName = NameOrder.AreaOf(name);
        WorldHUD_Creator.singleton.MenuButtons = FindButtons();
    }

    /// <summary>The place for the name that is nearest to where it would stand, beside or below whatever is there.</summary>
    /// <param name="unit">Where the island is that it names, seen from the menu.</param>
    private Vector2 FindFree(Vector2 wish, Vector2 size, Vector2 unit)
    {
        const int step = 4;
        const int farthest = 35;
        _taken.Clear();
        if (_wayToOwn is { } way)
        {
            _taken.Add(_ownShape with { X = _ownShape.X + unit.X + way.X, Y = _ownShape.Y + unit.Y + way.Y });
        }
        foreach (var button in _curBtns)
        {
            if (button.Owner.ActiveSelf)
            {
                _taken.Add(button.FindArea((RectTransform)Transform));
            }
        }
        var (best, least) = (Vector2.Zero, int.MaxValue);
        for (var down = 0; down <= farthest && down * down < least; down++)
        {
            for (var aside = 0; aside <= farthest && (down * down) + (aside * aside) < least; aside++)
            {
                var (left, right) = (new Vector2(-aside, -down) * step, new Vector2(aside, -down) * step);
                if (IsFree(wish + left) || IsFree(wish + right))
                {
                    (best, least) = (IsFree(wish + left) ? left : right, (down * down) + (aside * aside));
                }
            }
        }
        return wish + best;

        bool IsFree(Vector2 middle)
        {
            var area = new Rect(middle.X - (size.X / 2), middle.Y - (size.Y / 2), size.X, size.Y);
            foreach (var taken in _taken)
            {
                if (taken.Overlaps(area))
                {
                    return false;
                }
            }
            return true;
        }
    }

    private Rect FindButtons()
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var button in _curBtns)
        {
            if (button.Owner.ActiveSelf)
            {
                var area = NameOrder.AreaOf((RectTransform)button.Transform);
                (low, high) = (Vector2.Min(low, area.Min), Vector2.Max(high, area.Max));
            }
        }
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
