using Vantor.Sys.Building;
using Vantor.Sys.Quest;
using Vantor.UI.Guide;

namespace Vantor.UI.Build;

/// <summary>The card of an unlocked kind of building. A click begins to place such a building.</summary>
public sealed class BuildingLayListItem : SkinPart
{
    private const float _tipWidth = 300;
    private const int _putDownOtherFirstText = 601008;

    // Colours of the name: while another building of this kind can be placed, and otherwise.
    private static readonly Color norColor = Color.Parse("#FFFFFF");
    private static readonly Color maskColor = Color.Parse("#91b8ca");

    /// <summary>Where the picture of a finger points, relative to the card's middle.</summary>
    private static readonly Vector2 _fingertip = new(-4, 42);

    /// <summary>Size of the finger, compared to the finger in the tutorial.</summary>
    private const float _fingerSize = 0.75f;

    private int buildingId;

    /// <summary>The kind of building, if a quest asked for it when the list was filled; otherwise null.</summary>
    private BuildingBaseInfo? _wanted;

    /// <summary>Raised when the player begins to place the building, or is told that the island is full.</summary>
    public event Action? LayListItemClickEvent;

    /// <summary>Shows a kind of building.</summary>
    /// <param name="isWanted">Whether a quest asks for this building. A finger then points at the card.</param>
    public void InitItem(SortBuildingData building, bool isWanted)
    {
        var info = building.aInfo;
        var buildings = BuildingSys.GetInstance();
        var icons = UIResourcesMgr.GetInstance();
        buildingId = info.Id;
        Owner.Name = $"Building{info.Id}"; // the tutorial finds the card by this name
        Controls.Get<Image>("Image_Icon").Sprite = icons.GetBuildingCardIcon(info.Id, building.CardLevel);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(info.Race);
        Controls.Get<Label>("Text_Lv").Text = GameStringMgr.GetInstance().GetLv() + (building.CardLevel + 1); // CardLevel counts from 0
        var isHeroCamp = BuildingKind.Of(info).IsHeroCamp;
        Controls.Get("Text_Num").SetActive(isHeroCamp);
        if (isHeroCamp)
        {
            Controls.Get<Label>("Text_Num").Text = $"{buildings.GetBuildingCount(info.Id)}/{BuildingAllowance.MaxHeroCamps}";
        }
        var isMasked = buildings.GetCanBuildingNum(info.Id) == 0;
        Controls.Get("Image_Mask").SetActive(isMasked);
        var name = Controls.Get<Label>("Text_Name");
        name.Text = Text(info.NameId);
        name.Color = isMasked ? maskColor : norColor;
        _wanted = isWanted ? info : null;
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Self", PlaceBuilding);
        Controls.OnClick("Button_Info", ShowTip);
    }

    /// <summary>
    /// Shows a finger at the card if a quest asks for the building. The tutorial has its own finger, and can begin or end while the list is open.
    /// </summary>
    protected override void LateFrame()
    {
        var finger = Controls.Get("GO_Point");
        // With a slow server, the list can already be open when the quest learns of the last building.
        var isPointed = _wanted != null && QuestSys.GetInstance().RequiresPlacing(_wanted) && !UIMgr.instance.IsGuideRunning();
        if (finger.ActiveSelf == isPointed)
        {
            return;
        }
        finger.SetActive(isPointed);
        if (isPointed)
        {
            // Mirrored, the finger comes from the right: the first card is at the left edge of the screen.
            finger.GetOrAddComponent<GuideHand>().PointAt(_fingertip, Vector2.Zero, isMirrored: true);
            finger.Transform.LocalScale *= _fingerSize; // small enough to leave the name readable; PointAt has set the scale to 1
        }
    }

    /// <summary>Begins to place the building, or shows why that isn't possible.</summary>
    public void PlaceBuilding()
    {
        if (!SelfSceneController.GetInstance().CanCreateBuilding)
        {
            Toast(_putDownOtherFirstText);
            return;
        }
        if (BuildingAllowance.GetKindLimitReason(buildingId) is { } kindReason)
        {
            Toast(kindReason);
            return;
        }
        if (BuildingAllowance.GetIslandLimitReason() is { } islandReason)
        {
            Toast(islandReason);
        }
        else
        {
            SelfSceneController.GetInstance().CreateBuilding(buildingId);
        }
        LayListItemClickEvent?.Invoke();
    }

    /// <summary>Shows a description beside the card, on the side that has room.</summary>
    private void ShowTip()
    {
        var item = (RectTransform)Transform;
        var opensLeft = item.ToScreen(item.Rect.Center).X + _tipWidth + (item.Size.X / 2) > Screen.Width;
        MessagePanelMgr.GetInstance().ShowTip(
            Describe(), Owner, OffectX: opensLeft ? -0.5f : 0.5f, OffsetY: -0.45f, TipPivotX: opensLeft ? 1 : 0, TipPivotY: 0,
            FixWidth: _tipWidth, FixHeight: 100, horizontalFit: FitMode.Unconstrained);
    }

    private string Describe()
    {
        return SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId) is { } info
            ? $"<size=24>{Text(info.NameId)}</size>\n<size=20><color=#9DD6EF>{Text(info.TextId)}</color></size>" : "";
    }
}
