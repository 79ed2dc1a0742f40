using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A card with daily rewards. Its button buys the card or claims today's reward.</summary>
public sealed class DailyCycleCardItem : SkinPart
{
    private const int _freeText = 33;
    private const int _firstCardNameText = 405249;
    private const int _firstCardTitleText = 405251;
    private const int _daysLeftText = 405255;
    private const int _firstPurchaseText = 405349;
    private const int _priceText = 686005;

    private DailyCycleCardData _data = null!;

    /// <summary>Raised when the player wants the card. The arguments are the store's product id, the card's mall id and its day.</summary>
    public event Action<int, int, int>? DailyCycleCardItemClickEvent;

    /// <summary>Raised when the player claims today's reward; the argument is the day of the card.</summary>
    public event Action<int>? GetCardRewardEvent;

    private bool IsHeld => _data.CurDay != -1;

    private bool IsFree => _data is { MallId: DailyCycleCardSys.WeekMallId, IsFirstBuy: true } && !IsHeld;

    public void InitCardItem(DailyCycleCardData data)
    {
        _data = data;
        var isWeekly = data.MallId == DailyCycleCardSys.WeekMallId;
        var offer = OfferOf(data);
        Controls.Get("GO_Monthly").SetActive(!isWeekly);
        Controls.Get<Image>("Image_Card").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/Scenes", isWeekly ? "WeeklyCard.png" : "MonthlyCard.png");
        SetText("Text_Type", Text(isWeekly ? _firstCardNameText : _firstCardNameText + 1));
        SetText("Text_Title", Text(isWeekly ? _firstCardTitleText : _firstCardTitleText + 1));
        SetText("Text_SuperValue", $"{offer.Icon}%");
        SetText("Text_ImmediatelyGet", offer.Desc.ToString());
        SetText("Text_ContinuityGet", offer.Token.ToString());
        SetText("Text_Price", Text(data.HasReward ? SharedTexts.Claim : IsHeld ? SharedTexts.Claimed : IsFree ? _freeText : _priceText));
        SetText("Text_LastDay", IsHeld ? Text(_daysLeftText, (DailyCycleCardSys.DaysOf(data.MallId).Count - data.CurDay).ToString()) : data.IsFirstBuy ? Text(_firstPurchaseText) : "");
        Controls.Get("Image_Paid").SetActive(!IsHeld && !IsFree);
        Controls.Get("Image_Red").SetActive(data.HasReward || IsFree);
        Controls.Get<Image>("Button_Buy").SetGrey(IsHeld && !data.HasReward);
    }

    protected override void Created() => Controls.OnClick("Button_Buy", OnButtonBuyClick);

    private static Mall_DailyCycleCardInfo OfferOf(DailyCycleCardData data) =>
        SchemeMgr.singleton.GetMallInfoMgr().GetMall_DailyCycleCardInfo(DailyCycleCardSys.GetInstance().GetRealMallId(data.MallId, data.CurDay))!;

    private void SetText(string label, string text) => Controls.Get<Label>(label).Text = text;

    private void OnButtonBuyClick()
    {
        if (_data.HasReward)
        {
            DailyCycleCardSys.GetInstance().RequestGetCardReward(_data.MallId);
            GetCardRewardEvent?.Invoke(_data.CurDay);
        }
        else if (IsHeld)
        {
            Toast(SharedTexts.Claimed);
        }
        else
        {
            DailyCycleCardItemClickEvent?.Invoke(OfferOf(_data).pc_id, _data.MallId, _data.CurDay);
        }
    }
}
