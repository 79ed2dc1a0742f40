using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity.TrigerGiftBag;

/// <summary>The icon of a special offer: its first item, and how long it is available.</summary>
public sealed class TrigerGift_Item : SkinPart
{
    private int giftId;
    private TimeTextCtrl? _time;

    /// <summary>Raised when the offer has expired, before the icon is destroyed.</summary>
    public event Action<TrigerGift_Item>? TimeOverEvent;

    public void InitItem(ST_GIFT_DATA gift)
    {
        giftId = gift.GiftId;
        if (_time == null)
        {
            _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
            _time.TimeOverEvent += OnTimeOver;
            GetComponent<Button>()!.Clicked.Add(() => UIMgr.instance.OpenPanel<TrigerGiftBagPanel>().InitTrigerGiftBagData(giftId, seconds: _time._Time));
        }
        if (TrigerGiftBagPanel.GetMallOffer(giftId) is { AwardItem: [var first, ..] })
        {
            Controls.Get<Image>("Image_Gift").Sprite = UIResourcesMgr.GetInstance().GetGoodsIcon(first.ItemId);
        }
        _time.ShowTime(ActivitySys.GetTrigerGiftTime(gift), aType: TimeTextType.FullTime_Days);
    }

    private void OnTimeOver()
    {
        TimeOverEvent?.Invoke(this);
        Destroy(Owner);
    }
}
