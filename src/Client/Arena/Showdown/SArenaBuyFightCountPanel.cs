using Vantor.Sys.Arena;
using Vantor.Sys.Item;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The panel for buying one more challenge with gems or a ticket. Only purchases with gems are limited.</summary>
public sealed class SArenaBuyFightCountPanel : UIBase_Input
{
    private static ArenaBaseInfo Rules => SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo;

    private static long Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    /// <summary>Whether the player can pay with gems. The panel deliberately never takes the last gem.</summary>
    private static bool HasGems => Gems > Rules.AddCost;

    private static long Tickets => ItemSys.GetInstance().GetItemCount(Rules.AddItem);

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.SArenaBuyFightCountPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_BuyByItem", BuyByItem);
        Controls.OnClick("Button_BuyByGem", BuyByGem);
    }

    public void ShowPanelContent()
    {
        const int buyQuestionText = 320578;
        var purchasesLeft = ArenaSys.GetInstance().GetBuyLeftCount();
        Controls.Get<Label>("Text_Content").Text = $"{Text(buyQuestionText)}\n{Text(SharedTexts.PurchasesLeft, purchasesLeft.ToString())}";
        Controls.Get<Image>("Image_Item").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(Rules.AddItem)?.Icon ?? 0);
        Controls.Get<Label>("Text_R2Count").Text = $"{Rules.AddCost} / {ColorAmount(UITools.GetInstance().ShowNumber((uint)Gems), HasGems)}";
        Controls.Get<Label>("Text_ItemCount").Text = $"1 / {ColorAmount(Tickets.ToString(), Tickets > 0)}";
        Controls.Get<Image>("Button_BuyByGem").SetGrey(!HasGems || purchasesLeft < 1);
        Controls.Get<Image>("Button_BuyByItem").SetGrey(Tickets < 1);
    }

    private static string ColorAmount(string amount, bool isEnough) => isEnough ? amount : amount.InRed();

    private void BuyByItem()
    {
        if (Tickets < 1)
        {
            Toast(SharedTexts.NotEnoughItems);
            return;
        }
        Buy(isWithItem: true);
    }

    private void BuyByGem()
    {
        if (ArenaSys.GetInstance().GetBuyLeftCount() < 1)
        {
            Toast(Text(SharedTexts.AllAttemptsBought, Rules.AddMax.ToString()));
        }
        else if (!HasGems)
        {
            MessagePanelMgr.GetInstance().OfferGems();
        }
        else
        {
            Buy(isWithItem: false);
        }
    }

    private void Buy(bool isWithItem)
    {
        ArenaSys.GetInstance().RequestByFightCount(isWithItem); // "By" means "buy"
        Close();
    }
}
