using ActivityMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Data.Materials;
using Vantor.Sys.Activity;

namespace Vantor.UI.Mall;

/// <summary>A gift box with what is in it. A free one that was taken counts down to the next day.</summary>
public sealed class GemGiftItem : Component
{
    private const int _once = 1;
    private const int _tier = 686053;

    /// <summary>Seconds in which a second press is taken for a slip.</summary>
    private const double _requestSeconds = 1;

    /// <summary>By the quality of the box.</summary>
    private static readonly Color[] _colors = [Color.Parse("#FFF4DC"), Color.Parse("#D3DAE6"), Color.Parse("#8BDE62"), Color.Parse("#7EC4FF"), Color.Parse("#CDA2FF"), Color.Parse("#FFC266"), Color.Parse("#FF8A7A")];

    private ControlIndex _controls = null!;
    private TimeTextCtrl _time = null!;
    private ST_GIFT_DATA _data = null!;
    private DailyGiftInfo _info = null!;
    private double _requested = double.NegativeInfinity;

    private bool IsTaken => _info.LimitNum == _once && _data.BuyCount != 0;

    public void Init(ST_GIFT_DATA data, int index)
    {
        _data = data;
        _info = SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(data.GiftId)!;
        var box = _info.ItemLsit[0].ItemId;
        var texts = GameStringMgr.GetInstance();
        var picture = _controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        picture.InitItem(index, box, _info.ItemLsit[0].Num);
        var title = _controls.Get<Label>("Text_Title");
        (title.Text, title.Color) = (texts.GetGameString(_info.NameId), _colors[Math.Min(picture._Quality, _colors.Length - 1)]);
        ShowContents(SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(box));
        ShowButtons();
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _time = _controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _controls.OnClick("Btn_Buy", Take);
        _controls.OnClick("Btn_Free", Take);
        _controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().ExplainOnClick();
    }

    private void ShowContents(GiftInfo? gift)
    {
        ShowResource("GO_R1", "Text_R1", ResourceType.RT_Gold);
        ShowResource("GO_R2", "Text_R2", ResourceType.RT_Crystal);
        var tier = _controls.Get<Label>("Text_Name");
        tier.Text = GameStringMgr.GetInstance().GetGameString(_tier, (gift?.ArenaLv ?? 1).ToString());
        tier.Owner.SetActive(PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.天空竞技场) && RealTimeArenaSys.GetInstance().GetPeakArenaData() is not { IsOpen: true });

        void ShowResource(string row, string text, ResourceType type)
        {
            var part = gift?.ResContent.Find(part => part.ItemId == -(int)type);
            _controls.Get(row).SetActive(part != null);
            _controls.Get<Label>(text).Text = UITools.GetInstance().ShowNumber((uint)(part?.Min ?? 0));
        }
    }

    private void ShowButtons()
    {
        var isFree = _info.Price == 0;
        _controls.Get("Btn_Free").SetActive(isFree);
        _controls.Get("Btn_Buy").SetActive(!isFree);
        _controls.Get<Label>("Text_Cost").Text = _info.Price.ToString();
        _controls.Get<Image>("Btn_Free").Material = IsTaken ? MaterialMgr.GetInstance().GetUIGrayMaterial() : null;
        _controls.Get("Text_Free").SetActive(!IsTaken);
        _controls.Get("Text_Time").SetActive(isFree && IsTaken);
        _time.ShowTime(SysMgr.GetInstance().GetNextDayTime() - SysMgr.GetInstance().ServerTime_Second);
    }

    /// <summary>The server takes the price, or says that it can't be paid.</summary>
    private void Take()
    {
        if (!IsTaken && Time.Now > _requested + _requestSeconds)
        {
            _requested = Time.Now;
            ActivitySys.GetInstance().RequestBuyDailyGift(_data.GiftId);
        }
    }
}
