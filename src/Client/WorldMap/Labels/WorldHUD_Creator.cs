using GameUtils;

namespace Vantor.Game.WorldMap;

/// <summary>Creates the labels of units, and updates them every frame. The code also calls a label HUD.</summary>
public sealed class WorldHUD_Creator : Singleton<WorldHUD_Creator>
{
    /// <summary>Height of the camera above which the labels on the interface shrink with the islands.</summary>
    private const float _fullSizeHeight = 1237;

    private readonly List<HUD_2D_Base> _list2D = [];
    private readonly LabelArranger _nameArranger = new();
    private SceneObject? _topBaseObj;

    /// <summary>Area of the unit's name in the open menu, in screen points; null for none. Other names that overlap this area move down.</summary>
    public Rect? MenuNameArea { set => _nameArranger.MenuNameArea = value; }

    /// <summary>Area of the open menu's buttons, in screen points; null for none. Names of units are hidden there.</summary>
    public Rect? MenuButtonsArea { set => _nameArranger.MenuButtonsArea = value; }

    private WorldHUD_Creator()
    {
    }

    /// <param name="topBaseObj">Parent object of the labels that are part of the interface.</param>
    /// <param name="interfaceTexts">Texts of the interface that have no background. Names of units that overlap them are hidden.</param>
    public void OnWorldMapEnter(SceneObject topBaseObj, params ReadOnlySpan<SceneObject> interfaceTexts)
    {
        _topBaseObj = topBaseObj;
        _nameArranger.InterfaceTexts.Clear();
        foreach (var text in interfaceTexts)
        {
            AddInterfaceText(text);
        }
        _list2D.Clear();
    }

    /// <summary>Hides names of units that overlap a text of the interface, while the text is visible. Applies until the map is left.</summary>
    public void AddInterfaceText(SceneObject text) => _nameArranger.InterfaceTexts.Add((RectTransform)text.Transform);

    /// <summary>Updates all labels. To be called every frame, after units and camera have moved.</summary>
    public void OnUpdate()
    {
        var camera = Camera.Main;
        if (camera == null)
        {
            return;
        }
        _nameArranger.Arrange(camera);
        var scale = Math.Clamp(_fullSizeHeight / camera.Transform.LocalPosition.Y, 0, 1);
        foreach (var label in _list2D)
        {
            if (WorldMapSystem.Instance.GetUnitLogic(label.unitType, label.unitId) is { } unit)
            {
                label.UpdateUI(unit.view is var view && view != null ? view.GetCenterPoint() : unit.data.worldPos, scale);
            }
        }
    }

    /// <summary>Creates a label for a unit. Returns null if there is no label of this kind, or if its pool's limit is reached.</summary>
    /// <param name="uiType">Whether the label is part of the interface (2D) or stands in the world (3D).</param>
    /// <param name="param">What some labels need in addition, such as their position or a chat message; null for none.</param>
    public HUD_Base? CreateHUD(UnitView view, UnitData data, HUDType hudType, HUD_UIType uiType, object? param)
    {
        var parent = uiType == HUD_UIType._3D ? view.Owner : _topBaseObj;
        if (GetAssetInfo(hudType, uiType) is not var (skin, create) || parent == null)
        {
            return null;
        }
        var owner = ResourcesManager.Instance.Instantiate(skin, parent.Transform);
        if (owner == null)
        {
            return null;
        }
        var label = create(owner);
        label.Init(data, hudType, uiType, param);
        if (label is HUD_2D_Base label2D)
        {
            label2D.Transform.LocalScale = Vector3.Zero; // hidden until it is placed in the next update
            _list2D.Add(label2D);
        }
        else if (label is HUD_3D_Base { IsName: true } name)
        {
            _nameArranger.Add(name);
        }
        return label;
    }

    public void DestroyHUD(HUD_Base hud)
    {
        if (hud is HUD_2D_Base label2D)
        {
            _list2D.Remove(label2D);
        }
        else if (hud is HUD_3D_Base label3D)
        {
            _nameArranger.Remove(label3D);
        }
        ResourcesManager.Instance.Destroy(hud.Owner);
    }

    /// <summary>Returns the skin of a label, and the function that adds the label's component to it; null if there is no such label.</summary>
    private static (AssetInfo Skin, Func<SceneObject, HUD_Base> Create)? GetAssetInfo(HUDType hudType, HUD_UIType uiType)
    {
        var skins = ABResourcesFolder.GetInstance().UI.WorldHUD.Prefab;
        return (uiType, hudType) switch
        {
            (HUD_UIType._3D, HUDType.Task) => (skins.HUD_3D_Task_prefab, Create<HUD_3D_Task>),
            (HUD_UIType._3D, HUDType.Progress) => (skins.HUD_3D_Progress_prefab, Create<HUD_3D_Progress>),
            (HUD_UIType._3D, HUDType.Player) => (skins.HUD_3D_Player_prefab, Create<HUD_3D_Player>),
            (HUD_UIType._3D, HUDType.Monster) => (skins.HUD_3D_Monster_prefab, Create<HUD_3D_Monster>),
            (HUD_UIType._3D, HUDType.Npc) => (skins.HUD_3D_Npc_prefab, Create<HUD_3D_Npc>),
            (HUD_UIType._3D, HUDType.ChatBubble) => (skins.HUD_3D_ChatBubble_prefab, Create<HUD_3D_ChatBubble>),
            (HUD_UIType._3D, HUDType.Treasure) => (skins.HUD_3D_Treasure_prefab, Create<HUD_3D_Treasure>),
            (HUD_UIType._3D, HUDType.TreasureMonster) => (skins.HUD_3D_TreasureMonster_prefab, Create<HUD_3D_TreasureMonster>),
            (HUD_UIType._3D, HUDType.NpcIcon) => (skins.HUD_3D_NpcIcon_prefab, Create<HUD_3D_NPCIcon>),
            (HUD_UIType._3D, HUDType.PkFlag) => (skins.HUD_3D_PkFlag_prefab, Create<HUD_3D_PkFlag>),
            (HUD_UIType._2D, HUDType.Task) => (skins.HUD_Task_prefab, Create<HUD_Task>),
            (HUD_UIType._2D, HUDType.Progress) => (skins.HUD_Progress_prefab, Create<HUD_Progress>),
            (HUD_UIType._2D, HUDType.Player) => (skins.HUD_Player_prefab, Create<HUD_Player>),
            (HUD_UIType._2D, HUDType.Monster) => (skins.HUD_Monster_prefab, Create<HUD_Monster>),
            (HUD_UIType._2D, HUDType.Npc) => (skins.HUD_Npc_prefab, Create<HUD_Npc>),
            (HUD_UIType._2D, HUDType.ChatBubble) => (skins.HUD_ChatBubble_prefab, Create<HUD_ChatBubble>),
            _ => null,
        };
    }

    private static HUD_Base Create<T>(SceneObject owner) where T : HUD_Base, new() => owner.GetOrAddComponent<T>(); // labels from a pool already have it
}
