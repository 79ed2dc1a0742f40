using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The reward of one day. A touch claims it when its day has come, and tells what it is otherwise.</summary>
public sealed class CheckinItem : SkinPart
{
    private GoodsItem _item = null!;
    private ACTIVITY_TYPE _type;
    private bool _isLast;

    public ACTIVITY_ELEM aItemInfo { get; private set; } = new();

    /// <summary>The reward that a check-in leads to stands on a stage, as large as there is room.</summary>
    public void ShowAsLast()
    {
        const float growth = 2.2f;
        _isLast = true;
        Controls.Get("GO_Last").SetActive(true);
        _item.SetScale2(growth);
    }

    public void Show(ACTIVITY_TYPE type, ACTIVITY_ELEM element)
    {
        _type = type;
        aItemInfo = element;
        var (itemId, count) = element switch
        {
            { ItemData: [var item, ..] } => ((int)item.ItemId, (int)item.Count),
            { ResourceData: [var resource, ..] } => (-resource.ResourceType, (int)resource.Count),
            _ => (0, 0),
        };
        _item.InitItem(0, itemId, count);
        if (_isLast)
        {
            _item.StandOnStage();
        }
        Controls.Get<Label>("Text_Day").Text = Text(SharedTexts.Day, element.Id.ToString());
        if (Controls.GetObjectComponent<Label>("Text_Name") is var name && name != null)
        {
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(itemId, out var text, out _);
            name.Text = text;
        }
        Refresh();
    }

    /// <summary>Shows how the reward stands.</summary>
    public void Refresh()
    {
        var isAvailable = aItemInfo.RewardsStatus == REWARDS_STATUS.RsAvailable;
        Controls.Get("Bg_Today").SetActive(isAvailable);
        Controls.Get("Btn_Claim").SetActive(isAvailable);
        Controls.Get("Bg_Cover").SetActive(aItemInfo.RewardsStatus is REWARDS_STATUS.RsDisabled or REWARDS_STATUS.RsGot);
        Controls.Get("CheckedMark").SetActive(aItemInfo.RewardsStatus == REWARDS_STATUS.RsGot);
        _item.PlayeSelectedEffect(isAvailable, false);
    }

    protected override void Created()
    {
        _item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        _item.ExplainOnClick();
        Controls.OnClick("Btn_Claim", () => ActivitySys.GetInstance().RequestGetRewards(_type, aItemInfo.Id));
    }

    protected override void Destroyed() => _item.PlayeSelectedEffect(false, false);
}
