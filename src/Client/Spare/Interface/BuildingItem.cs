using Vantor.Sys.Building;
using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.Build;

/// <summary>A card in the list of buildings that the player can build, with the price. At present, all are free.</summary>
public sealed class BuildingItem : SkinPart
{
    /// <summary>Seconds in which the card is turned over.</summary>
    private const float _turnTime = 0.2f;
    private const int _sizeText = 6075;

    private BuildingInfo buildingInfo = null!;

    /// <summary>Whether the card shows its back, with the description.</summary>
    private bool isRotate;

    /// <summary>Raised when the card is clicked, even if a builder, gold or crystals are missing.</summary>
    public event Action? ItemClickEvent;

    /// <summary>Shows the front of the card for a kind of building.</summary>
    /// <param name="index">Not used.</param>
    public void InitItem(int index, BuildingInfo info)
    {
        buildingInfo = info;
        isRotate = false;
        var building = info.aBuildingBaseInfo;
        var costs = info.aBuildingLevelInfo; // of the first level
        var tools = UITools.GetInstance();
        var placed = BuildingSys.GetInstance().GetBuildingCount(building.Id);
        var allowed = BuildingSys.GetInstance().GetBuildingMaxNum(building.Id);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(building.Id, icon: 1);
        Controls.Get<Label>("Text_Name").Text = Controls.Get<Label>("Text_Name1").Text = Text(building.NameId);
        var time = Controls.Get<Label>("Text_UpConsume_Time");
        time.Text = tools.FormateTime2(costs.UpTime, isRetainTopTwo: false);
        time.Transform.Parent!.Owner.SetActive(costs.UpTime > 0);
        Controls.Get<Label>("Text_Num").Text = $"{placed}/{allowed}";
        Controls.Get<Label>("Text_PlotWidth").Text = Text(_sizeText, (building.Width * building.Width / 4f).ToString()); // players count in squares of 2 x 2 cells
        Controls.Get<Label>("Text_Desc").Text = Text(building.TextId);
        var canBuild = placed < allowed;
        Controls.Get<Image>("Image_Icon").SetGrey(!canBuild);
        Controls.Get<Button>("Button_Item").Interactable = canBuild;
        Controls.Get("GO_Bottom").SetActive(false);
        ShowPrice("Text_UpConsume_Gold", canBuild ? costs.UpConsume_GOLD : 0, PlayerSys.GetInstance().GetResource_Gold());
        ShowPrice("Text_UpConsume_Crystal", canBuild ? costs.UpConsume_MAGIC : 0, PlayerSys.GetInstance().GetResource_Crystal());
        ShowLimit(!canBuild);
        SetItemRotateState();
    }

    /// <summary>Shows the front or the back of the card.</summary>
    public void SetItemRotateState()
    {
        Controls.Get("GO_Normal").SetActive(!isRotate);
        Controls.Get("GO_Desc").SetActive(isRotate);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Item", OnClick);
        Controls.OnClick("Button_Normal", () => TurnOver(toBack: true));
        Controls.OnClick("Button_Desc", () => TurnOver(toBack: false));
    }

    /// <summary>Shows a price, unless it is 0. Highlights the card if the player can't pay it.</summary>
    private void ShowPrice(string control, int price, uint held)
    {
        var label = Controls.Get<Label>(control);
        label.Transform.Parent!.Owner.SetActive(price > 0);
        label.ShowPrice(price, held);
        if (held < price)
        {
            Controls.Get("GO_Bottom").SetActive(true);
        }
    }

    /// <summary>Shows which level of the core allows another building of this kind, or that none does.</summary>
    /// <param name="isFull">Whether the player has all buildings of this kind that the core's level allows.</param>
    private void ShowLimit(bool isFull)
    {
        var level = isFull ? BuildingAllowance.GetCoreLevelForOneMore(buildingInfo.aBuildingBaseInfo.Id) : 0;
        Controls.Get("GO_BuildFull").SetActive(isFull && level == 0);
        Controls.Get("Text_Lock").SetActive(level > 0);
        Controls.Get<Label>("Text_Lock").Text = BuildingAllowance.DescribeCoreLevelForOneMore(buildingInfo.aBuildingBaseInfo.Id, level);
    }

    private void TurnOver(bool toBack)
    {
        isRotate = toBack;
        var card = Controls.Get("GO_Rotate").Transform;
        new Sequence().Append(card.TweenScale(new Vector3(0, 1, 1), _turnTime / 2).OnComplete(SetItemRotateState)).Append(card.TweenScale(1, _turnTime / 2));
    }

    /// <summary>Begins to place the building, or shows what is missing: a builder, crystals or gold.</summary>
    private void OnClick()
    {
        ItemClickEvent?.Invoke();
        if (!BuildingSys.GetInstance().CheckBuildingList(ShowMesage: true)) // all builders are busy
        {
            UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo();
            return;
        }
        var costs = buildingInfo.aBuildingLevelInfo;
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        var crystal = PlayerSys.GetInstance().GetResource_Crystal();
        AcquisitionMode_ItemInfo? missing = null; // Count is the price, Num what the player has; resources have negative item ids
        if (crystal < costs.UpConsume_MAGIC)
        {
            missing = new() { GameItemId = -(int)ResourceType.RT_Crystal, Count = costs.UpConsume_MAGIC, Num = (int)crystal };
        }
        else if (gold < costs.UpConsume_GOLD)
        {
            missing = new() { GameItemId = -(int)ResourceType.RT_Gold, Count = costs.UpConsume_GOLD, Num = (int)gold };
        }
        if (missing != null)
        {
            UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([missing], SelectedId: 0);
            return;
        }
        SelfSceneController.GetInstance().CreateBuilding(buildingInfo.aBuildingBaseInfo.Id);
    }
}
