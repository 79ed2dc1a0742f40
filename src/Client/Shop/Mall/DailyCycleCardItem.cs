using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A card with daily rewards. Its button buys the card or claims today's reward.</summary>
public sealed class DailyCycleCardItem : SkinPart
{
    private const int _weeklyTitleText = 405251;
    private const int _monthlyTitleText = 405252;
    private const int _firstPurchaseText = 405349;

    private DailyCycleCardData _data = null!;

    /// <summary>
    /// Raised when the player clicks to buy the card. The arguments are the card's code in the app store, its id in the mall, and its current day, which is
    /// -1 before the purchase.
    /// </summary>
    public event Action<int, int, int>? DailyCycleCardItemClickEvent;

    /// <summary>Raised when the player claims today's reward; the argument is the day of the card.</summary>
    public event Action<int>? GetCardRewardEvent;

    private bool HasCard => _data.CurDay != -1; // CurDay counts from 1; -1 means that the player has no card

    /// <summary>Whether the player can have the card for free, as is the case with the first weekly card.</summary>
    private bool IsFree => _data is { MallId: DailyCycleCardSys.WeekMallId, IsFirstBuy: true } && !HasCard;

    public void InitCardItem(DailyCycleCardData data)
    {
        _data = data;
        var isWeekly = data.MallId == DailyCycleCardSys.WeekMallId;
        var offer = GetOffer(data);
        Controls.Get("GO_Monthly").SetActive(!isWeekly);
        Controls.Get<Image>("Image_Card").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/Scenes", isWeekly ? "WeeklyCard.png" : "MonthlyCard.png");
        SetText("Text_Type", Text(isWeekly ? SharedTexts.WeeklyCardName : SharedTexts.MonthlyCardName));
        SetText("Text_Title", Text(isWeekly ? _weeklyTitleText : _monthlyTitleText));
        // Here, Desc and Token are numbers of gems, and Icon is a percentage.
        SetText("Text_SuperValue", $"{offer.Icon}%");
        SetText("Text_ImmediatelyGet", offer.Desc.ToString());
        SetText("Text_ContinuityGet", offer.Token.ToString());
        SetText("Text_Price", Text(GetButtonText()));
        SetText("Text_LastDay", GetHint());
        Controls.Get("Image_Paid").SetActive(!HasCard && !IsFree); // marks cards that cost something
        Controls.ShowWhile("Image_Red", () => data.HasReward || IsFree);
        Controls.Get<Image>("Button_Buy").SetGrey(HasCard && !data.HasReward);
    }

    protected override void Created() => Controls.OnClick("Button_Buy", OnButtonBuyClick);

    private int GetButtonText()
    {
        if (_data.HasReward)
        {
            return SharedTexts.Claim;
        }
        if (HasCard)
        {
            return SharedTexts.Claimed;
        }
        return IsFree ? SharedTexts.Free : SharedTexts.FreeInLocalStore; // the local store doesn't charge the card's price
    }

    /// <summary>Returns how many days are left; "Your first card!" if the player has never had this card; empty if it has expired.</summary>
    private string GetHint()
    {
        if (HasCard)
        {
            return Text(SharedTexts.DaysLeft, (DailyCycleCardSys.DaysOf(_data.MallId).Count - _data.CurDay).ToString());
        }
        return _data.IsFirstBuy ? Text(_firstPurchaseText) : "";
    }

    /// <summary>Returns the mall's offer that sells the card.</summary>
    private static Mall_DailyCycleCardInfo GetOffer(DailyCycleCardData data) =>
        SchemeMgr.singleton.GetMallInfoMgr().GetMall_DailyCycleCardInfo(DailyCycleCardSys.GetInstance().GetRealMallId(data.MallId, data.CurDay))!;

    private void SetText(string label, string text) => Controls.Get<Label>(label).Text = text;

    private void OnButtonBuyClick()
    {
        if (_data.HasReward)
        {
            DailyCycleCardSys.GetInstance().RequestGetCardReward(_data.MallId);
            GetCardRewardEvent?.Invoke(_data.CurDay);
        }
        else if (HasCard)
        {
            Toast(SharedTexts.Claimed);
        }
        else
        {
            DailyCycleCardItemClickEvent?.Invoke(GetOffer(_data).pc_id, _data.MallId, _data.CurDay);
        }
    }
}
