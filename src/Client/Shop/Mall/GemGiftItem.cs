using ActivityMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Activity;
using Vantor.Sys.Building;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Mall;

/// <summary>A gift box and its contents.</summary>
public sealed class GemGiftItem : SkinPart
{
    /// <summary>The <c>LimitNum</c> of gifts that the player can only get once a day.</summary>
    private const int _singlePurchase = 1;

    /// <summary>Seconds after a click in which further clicks are ignored, because they would request a box that has just been claimed.</summary>
    private const double _clickPauseSeconds = 1;

    /// <summary>Colours by the quality of the box.</summary>
    private static readonly Color[] _colors = [Color.Parse("#FFF4DC"), Color.Parse("#D3DAE6"), Color.Parse("#8BDE62"), Color.Parse("#7EC4FF"), Color.Parse("#CDA2FF"), Color.Parse("#FFC266"), Color.Parse("#FF8A7A")];

    private TimeTextCtrl _time = null!;
    private ST_GIFT_DATA _data = null!;
    private DailyGiftInfo _info = null!;
    private double _ignoreClicksUntil;

    private bool IsClaimed => _info.LimitNum == _singlePurchase && _data.BuyCount != 0;

    public void Init(ST_GIFT_DATA data, int index)
    {
        _data = data;
        _info = SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(data.GiftId)!;
        var boxId = _info.ItemLsit[0].ItemId;
        var picture = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        picture.InitItem(index, boxId, _info.ItemLsit[0].Num);
        picture.ShowPictureOnly(); // without the coloured background, because the light behind the picture shows the quality
        var title = Controls.Get<Label>("Text_Title");
        title.Text = Text(_info.NameId);
        title.Color = _colors[Math.Min(picture._Quality, _colors.Length - 1)];
        Controls.Get<Image>("Image_Light").Color = title.Color;
        var contents = SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(boxId);
        ShowContents(contents);
        Controls.Get("Text_Desc").SetActive(contents == null); // items that aren't boxes have a description instead
        Controls.Get<Label>("Text_Desc").Text = TextIfAny(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(boxId)?.ExplainID ?? 0);
        ShowButtons();
    }

    protected override void Created()
    {
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        Controls.OnClick("Btn_Buy", AskToBuy);
        Controls.OnClick("Btn_Free", () =>
        {
            if (_info.LimitNum == _singlePurchase && !IsClaimed)
            {
                RequestBox(_data.GiftId);
            }
        });
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().ExplainOnClick();
    }

    private void ShowContents(GiftInfo? contents)
    {
        ShowResource("GO_R1", "Text_R1", ResourceType.RT_Gold);
        ShowResource("GO_R2", "Text_R2", ResourceType.RT_Crystal);
        ShowCards(contents?.Content ?? []);
        var tierLabel = Controls.Get<Label>("Text_Name"); // the raid tier for which the gift is meant, such as "Tier 2"
        tierLabel.Text = Text(SharedTexts.Tier, (contents?.ArenaLv ?? 1).ToString());
        // Hidden from players of the Peak Arena, who have another tier there.
        tierLabel.Owner.SetActive(contents != null && RealTimeArenaSys.GetInstance().GetPeakArenaData() is not { IsOpen: true });

        void ShowResource(string row, string text, ResourceType type)
        {
            var amount = ResourceBuildingSys.GetInstance().GetAmount(contents, type);
            Controls.Get(row).SetActive(amount > 0);
            Controls.Get<Label>(text).Text = UITools.GetInstance().ShowNumber((uint)amount);
        }
    }

    /// <summary>Shows how many hero fragments and building cards the box contains.</summary>
    private void ShowCards(List<Card> cards)
    {
        var parent = Controls.Get("Layout").Transform;
        for (var i = parent.ChildCount; i < cards.Count; i++)
        {
            SceneObject.Instantiate(Controls.Get("CardPre"), parent);
        }
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var cell = parent.Child(i).Owner;
            cell.SetActive(i < cards.Count);
            if (i < cards.Count)
            {
                cell.GetOrAddComponent<SkyArena_CardItem>().Init(cards[i].CardType);
                cell.Transform.Find("Image_Card")!.Owner.GetComponent<Image>()!.Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Arena/SkyArena/Sprite/Card", $"Card{cards[i].CardType}.png");
                cell.Transform.Find("Text_Num")!.Owner.GetComponent<Label>()!.Text = $"X{cards[i].TotalNum}";
            }
        }
    }

    private void ShowButtons()
    {
        var isFree = _info is { Price: 0, LimitNum: _singlePurchase };
        Controls.Get("Btn_Free").SetActive(isFree);
        Controls.Get("Btn_Buy").SetActive(_info.Price != 0);
        Controls.Get<Label>("Text_Cost").ShowPrice(_info.Price, PlayerSys.GetInstance().GetResource_Gemstone());
        Controls.Get<Image>("Btn_Buy").SetGrey(IsClaimed);
        Controls.Get<Image>("Btn_Free").SetGrey(IsClaimed);
        Controls.Get("Text_Free").SetActive(!IsClaimed);
        Controls.Get("Text_Time").SetActive(isFree && IsClaimed);
        _time.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime());
    }

    /// <summary>
    /// Asks whether to pay for the box, and then requests it. If the box was already bought today, requests it without the question. The server then
    /// refuses, and the player reads why.
    /// </summary>
    private void AskToBuy()
    {
        var gift = _data.GiftId; // remembered, because the row may show another gift when the player answers
        if (IsClaimed)
        {
            RequestBox(gift);
            return;
        }
        MessagePanelMgr.GetInstance().AskToPay(Text(SharedTexts.SpendGemsQuestion, _info.Price.ToString(), Text(_info.NameId)), _info.Price, () => RequestBox(gift));
    }

    /// <summary>Requests a box. The server takes the price or refuses.</summary>
    private void RequestBox(int gift)
    {
        if (Time.Now >= _ignoreClicksUntil)
        {
            _ignoreClicksUntil = Time.Now + _clickPauseSeconds;
            ActivitySys.GetInstance().RequestBuyDailyGift(gift);
        }
    }
}
