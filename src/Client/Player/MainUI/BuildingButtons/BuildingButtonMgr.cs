using Vantor.UI.Main.BuildingTips;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>Shows the buttons of the building that is selected or being placed, one group at a time.</summary>
/// <param name="parent">Parent of the buttons, whose positions are relative to its centre.</param>
/// <param name="scene">The view with the buildings: the island, a layout, the guild's territory or the world map.</param>
public sealed partial class BuildingButtonMgr(Transform parent, ISceneController scene)
{
    /// <summary>Used instead of an id for a building that is being placed and fits where it is.</summary>
    public const int NewBuilding = -1;

    /// <summary>Used instead of an id for a building that is being placed, but doesn't fit where it is.</summary>
    public const int NoRoom = -2;

    private const int NONE_BUILDING = -99;

    /// <summary>The group of buttons that is shown; null for none.</summary>
    private IBuildingButton? _CurButton;

    /// <summary>The building's name and level, for groups that don't show them.</summary>
    private IBuildingButton? _BuildingInfoTip;
    private BuildingButtonType _CurBuildingButtonType;

    /// <summary>Contains the countdowns that the building's name must not cover; null if there are none.</summary>
    public BuildingTipMgr? Tips { get; init; }

    /// <summary>Height of the area at the bottom of the screen that the buttons must not enter; 0 for none. The building's name moves up with them.</summary>
    public float BottomMargin { get; init; }

    /// <summary>Id of the building whose buttons are shown; below 0 for a building that is being placed, or for none.</summary>
    public int SelectedBuildingIndex { get; private set; } = NONE_BUILDING;

    /// <param name="index">Id of the building, <see cref="NewBuilding"/> or <see cref="NoRoom"/>.</param>
    /// <param name="follow">Whether the buttons appear at the building; otherwise at the centre of their parent.</param>
    public void ShowBuildingButton(int index, BuildingButtonType kind, bool follow)
    {
        if (kind != _CurBuildingButtonType)
        {
            CloseBuildingButton();
            _CurButton = MakeButtons(kind);
            _CurBuildingButtonType = kind;
            _CurButton.AddCloseEvent(CloseBuildingButton);
            _BuildingInfoTip = kind is BuildingButtonType.Guild_BuildingFunction or BuildingButtonType.Layout_BuildingFunction
                ? MakeButtons<BuildingInfoButton>(ABResourcesFolder.GetInstance().UI.Main.BuildingButton.Prefab.Canvas_Main_Building_Tip_prefab) : null;
        }
        SelectedBuildingIndex = index;
        _BuildingInfoTip?.ShowBuildingButton(scene.GetBuildingData(index), index);
        _CurButton!.ShowBuildingButton(scene.GetBuildingData(index), index);
        if (follow)
        {
            ResetBuildingButtonPosition();
            return;
        }
        _CurButton?.SetPosition(Vector2.Zero); // null if the group has just closed, because the scene has no such building
    }

    public void CloseBuildingButton()
    {
        _CurButton?.CloseBuildingButton();
        _BuildingInfoTip?.CloseBuildingButton();
        ClearButton();
    }

    /// <summary>Forgets the buttons without destroying them, for callers that have already destroyed them.</summary>
    public void ClearButton()
    {
        _CurButton = _BuildingInfoTip = null;
        _CurBuildingButtonType = BuildingButtonType.None;
        SelectedBuildingIndex = NONE_BUILDING;
    }

    /// <summary>Moves the buttons below their building, and its name above it. Call this method every frame.</summary>
    public void ResetBuildingButtonPosition()
    {
        var namePosition = scene.GetVerticesUI(SelectedBuildingIndex); // not used for a new building, whose name isn't shown
        var buttonsIndex = Math.Max(SelectedBuildingIndex, NewBuilding); // scenes only accept NewBuilding, not NoRoom
        var buttonsPosition = scene.GetPositionUI(buttonsIndex, direction: true); // true: below the building
        var lift = BottomMargin > 0 ? Math.Max(0, ((RectTransform)parent).Rect.Min.Y + BottomMargin - buttonsPosition.Y) : 0;
        SetBuildingButtonPosition(namePosition + new Vector2(0, lift), buttonsPosition + new Vector2(0, lift));
        if (Tips != null && _BuildingInfoTip is BuildingInfoButton name)
        {
            name.AvoidCountdowns(Tips);
        }
    }

    /// <param name="up">Position of the building's name.</param>
    /// <param name="down">Position of the buttons.</param>
    public void SetBuildingButtonPosition(Vector2 up, Vector2 down)
    {
        _CurButton?.SetPosition(down);
        _BuildingInfoTip?.SetPosition(up);
    }

    public void SetButonVisible(bool isVisible)
    {
        _CurButton?.SetVisible(isVisible);
        _BuildingInfoTip?.SetVisible(isVisible);
    }

    /// <summary>Updates the buttons if they belong to the building with this id.</summary>
    public void RefreshBuildingInfo(int index)
    {
        if (index == SelectedBuildingIndex)
        {
            _CurButton?.ResetInfo();
            _BuildingInfoTip?.ResetInfo();
        }
    }

    private IBuildingButton MakeButtons(BuildingButtonType kind)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Main.BuildingButton.Prefab;
        return kind switch
        {
            BuildingButtonType.CreateBuilding => MakeButtons<BuildingCreatingButton>(skins.Canvas_Main_Create_Building_prefab),
            BuildingButtonType.BuildingFunction => MakeButtons<BuildingFunctionButton>(skins.Canvas_Main_Building_Button_1_prefab),
            BuildingButtonType.Guild_CreateBuilding => MakeButtons<BuildingCreatingButton_Guild>(skins.Canvas_Main_Create_Building_Guild_prefab),
            BuildingButtonType.Guild_BuildingFunction => MakeButtons<BuildingFunctionButton_Guild>(ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.Guild_Building_Button_prefab),
            BuildingButtonType.Layout_BuildingFunction => MakeButtons<BuildingFunctionButton_Layout>(skins.LayoutManagerPopupButton_prefab),
            _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
        };
    }

    private T MakeButtons<T>(AssetInfo skin) where T : Component, IBuildingButton, new() =>
        ResourcesManager.Instance.Instantiate(skin, parent)!.AddComponent<T>();
}
