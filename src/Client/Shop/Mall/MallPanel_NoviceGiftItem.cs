using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A starter set and its contents.</summary>
public sealed class MallPanel_NoviceGiftItem : SkinPart
{
    private const int _allBoughtText = 405158;

    /// <summary>Code of the set in the app store.</summary>
    private int _product;
    private string _name = "";
    private Func<bool> _canBuy = static () => false;

    public void InitItem(int index, ST_GIFT_DATA data)
    {
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(data.GiftId)!;
        var offer = SchemeMgr.singleton.GetMallInfoMgr().GetMall_GiftDailyInfo(info.MallId)!;
        _canBuy = () => data.BuyCount < info.LimitNum;
        _product = offer.pc_id;
        _name = Text(offer.Desc);
        Controls.Get<Image>("Image_GiftIcon").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Mall/Sprite/NoviceGiftIcon", $"Icon{index}.png");
        Controls.Get<Label>("Text_Name").Text = _name;
        Controls.Get<Label>("Text_Discount").Text = $"{Text(SharedTexts.OfferValue)} {info.OffValue}%";
        Controls.Get("Button_Buy").SetCaption(Text(_canBuy() ? SharedTexts.FreeInLocalStore : SharedTexts.SoldOut)); // the local store is free
        Controls.Get<Image>("Button_Buy").SetGrey(!_canBuy());
        ShowRewards([.. offer.AwardItem, .. offer.AwardRes]);
    }

    protected override void Created() => Controls.OnClick("Button_Buy", OnButtonBuyClick);

    private void ShowRewards(List<QuestReward> rewards)
    {
        var parent = Controls.Get("GO_Reward").DestroyAllChildNow().Transform;
        var skin = ABResourcesFolder.GetInstance().UI.Mall.Prefab.NoviceGift_RewardItem_prefab;
        foreach (var reward in rewards)
        {
            ResourcesManager.Instance.Instantiate(skin, parent)!.AddComponent<NoviceGift_RewardItem>().InitItem(reward.ItemId, reward.Num);
        }
    }

    private void OnButtonBuyClick()
    {
        if (_canBuy())
        {
            MallSys.GetInstance().Purchase(_product, _name);
            return;
        }
        Toast(_allBoughtText);
    }
}
