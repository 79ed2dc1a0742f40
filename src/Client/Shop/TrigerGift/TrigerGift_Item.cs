using ActivityMsg;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity.TrigerGiftBag;

/// <summary>The icon of a triggered gift: the best of what is in it, with the time that it still stands.</summary>
public sealed class TrigerGift_Item : SkinPart
{
    private int giftId;
    private TimeTextCtrl? _time;

    /// <summary>The gift stands no more: the icon is about to go.</summary>
    public event Action<TrigerGift_Item>? TimeOverEvent;

    public void InitItem(ST_GIFT_DATA gift)
    {
        giftId = gift.GiftId;
        if (_time == null) // the icons may be folded away, and then nothing has been created yet
        {
            _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
            _time.TimeOverEvent += OnTimeOver;
            GetComponent<Button>()!.Clicked.Add(() => UIMgr.instance.OpenPanel<TrigerGiftBagPanel>().InitTrigerGiftBagData(giftId, _time._Time));
        }
        if (TrigerGiftBagPanel.BagOf(giftId) is { AwardItem: [var best, ..] })
        {
            Controls.Get<Image>("Image_Gift").Sprite = UIResourcesMgr.GetInstance().GetGoodsIcon(best.ItemId);
        }
        _time.ShowTime(ActivitySys.GetTrigerGiftTime(gift), aType: TimeTextType.FullTime_Days);
    }

    private void OnTimeOver()
    {
        TimeOverEvent?.Invoke(this);
        Destroy(Owner);
    }
}
