using ActivityMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A set with what is in it.</summary>
public sealed class MallPanel_NoviceGiftItem : Component
{
    private const int _value = 405218;
    private const int _allBought = 405158;

    private ControlIndex _controls = null!;
    private int _product;
    private string _name = "";
    private bool canBuy;

    public void InitItem(ST_GIFT_DATA data)
    {
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(data.GiftId)!;
        var offer = SchemeMgr.singleton.GetMallInfoMgr().GetMall_GiftDailyInfo(info.MallId)!;
        var texts = GameStringMgr.GetInstance();
        canBuy = data.BuyCount < info.LimitNum;
        _product = offer.pc_id;
        _name = texts.GetGameString(offer.Desc);
        _controls.Get<Label>("Text_Name").Text = _name;
        _controls.Get<Label>("Text_Discount").Text = $"{texts.GetGameString(_value)} +{info.OffValue}%";
        _controls.Get<Image>("Button_Buy").Material = canBuy ? null : MaterialMgr.GetInstance().GetUIGrayMaterial();
        RewardCells.Show(_controls.Get("GO_Reward"), [.. offer.AwardItem, .. offer.AwardRes]);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Button_Buy", OnButtonBuyClick);
    }

    private void OnButtonBuyClick()
    {
        if (canBuy)
        {
            MallSys.GetInstance().Purchase(_product, _name);
            return;
        }
        MessagePanelMgr.GetInstance().ShowMessage(_allBought);
    }
}
