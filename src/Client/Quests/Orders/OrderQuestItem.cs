using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>A row with a kingdom order, its rewards, and the time until the heroes are back.</summary>
public sealed class OrderQuestItem : SkinPart
{
    private const int _durationText = 512022;
    private const int _doneText = 800013;
    private const int _rewardCount = 3;

    /// <summary>Seconds between two updates of the progress.</summary>
    private const float _updateInterval = 0.5f;
    private const float _rewardAnimationSeconds = 2;

    /// <summary>Index of the row.</summary>
    private int _ItemId;

    /// <summary>Seconds until the progress is updated; 0 if it doesn't change.</summary>
    private float DelayTime;

    /// <summary>Seconds until the animation of the reward is over; 0 if none plays.</summary>
    private float DelayRefesh;

    /// <summary>Whether the player has claimed the reward in this row, and the server hasn't answered yet.</summary>
    private bool DoEffect;
    private OrderUIData _aOrderUIData = null!;

    /// <summary>Raised when the player claims the reward; the argument is the index of the row.</summary>
    public event Action<int>? OnRewardClickCallback;

    /// <summary>Raised when the list has to be updated, because the heroes are back or the reward's animation is over.</summary>
    public event Action? OnPlayRewardOver;

    private bool IsFinished => _aOrderUIData.EndTime == OrderUIData.Finished;

    private IEnumerable<GoodsItem> Goods => Enumerable.Range(1, _rewardCount).Select(i => Controls.Get($"GoodsItem{i}").GetOrAddComponent<GoodsItem>());

    /// <summary>Returns the name of an order's quality, from "Common" for 1 to "Legendary" for 5; "Any" for 0.</summary>
    public static string QualityName(int quality)
    {
        const int anyQualityText = 512010; // the names of the qualities follow it
        return Text(anyQualityText + quality);
    }

    public void Show(int index, OrderUIData row)
    {
        _ItemId = index;
        _aOrderUIData = row;
        DelayRefesh = 0;
        DoEffect = false;
        var order = row.OrderInfo;
        Controls.Get<Label>("Text_Name").Text = Text(order.Name);
        Controls.Get<Label>("Text_Desc").Text = Text(_durationText, UITools.GetInstance().FormateTime_With_Day(order.TimeLimit, isHideHour: false));
        Controls.Get<Label>("Text_Quality").Text = QualityName(order.Quality);
        Controls.Get<Image>("Image_Quality").Sprite = Theme.Current!.FindShape("card", $"q{order.Quality}");
        var i = 0;
        foreach (var goods in Goods)
        {
            goods.Owner.SetActive(i < order.Reward.Count);
            if (i < order.Reward.Count)
            {
                goods.InitItem(i, order.Reward[i].ItemId, order.Reward[i].Num);
            }
            i++;
        }
        ShowState();
    }

    /// <summary>Plays the animation of a reward claimed in this row. Returns whether an animation plays.</summary>
    /// <param name="ok">Whether the server has granted the reward.</param>
    /// <param name="resourceBar">The resource bar to which the rewards fly.</param>
    public bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? resourceBar)
    {
        var isFlying = DoEffect && ok;
        DoEffect = false;
        if (isFlying)
        {
            var isFirst = true;
            foreach (var goods in Goods.Where(static goods => goods.Owner.ActiveSelf))
            {
                goods.PlayRewardEffect(resourceBar, PlaySound: isFirst);
                isFirst = false;
            }
            DelayRefesh = _rewardAnimationSeconds;
        }
        return isFlying;
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Go", () => UIMgr.instance.OpenPanel<OrderHeroPanel>().Show(_aOrderUIData.OrderInfo));
        Controls.OnClick("Button_Reward", Claim);
        foreach (var goods in Goods)
        {
            goods.ExplainOnClick();
        }
    }

    protected override void Frame()
    {
        var isProgressDue = DelayTime > 0 && (DelayTime -= Time.Delta) <= 0;
        var areHeroesBack = isProgressDue && SysMgr.Now >= _aOrderUIData.EndTime;
        if (areHeroesBack)
        {
            OnPlayRewardOver?.Invoke();
        }
        else if (isProgressDue)
        {
            ShowState();
        }
        var isAnimationOver = DelayRefesh > 0 && (DelayRefesh -= Time.Delta) <= 0;
        if (isAnimationOver)
        {
            OnPlayRewardOver?.Invoke();
        }
    }

    private void ShowState()
    {
        var end = _aOrderUIData.EndTime;
        var duration = _aOrderUIData.OrderInfo.TimeLimit;
        var isWaiting = end == OrderUIData.Waiting; // no heroes have been sent yet
        var secondsLeft = Math.Min(SysMgr.GetInstance().SecondsUntil(end), duration);
        DelayTime = end > 0 ? _updateInterval : 0; // end is above 0 only while heroes are away
        Controls.Get("Button_Go").SetActive(isWaiting);
        Controls.Get("Button_Reward").SetActive(!isWaiting);
        Controls.Get<Image>("Button_Reward").SetGrey(!IsFinished);
        Controls.Get("Image_ProBase").SetActive(!isWaiting);
        Controls.Get("Text_Desc").SetActive(isWaiting);
        Controls.Get("Text_Dot").SetActive(isWaiting);
        Controls.Get<Image>("Image_Pro").FillAmount = IsFinished ? 1 : 1 - ((float)secondsLeft / Math.Max(duration, 1));
        var progress = IsFinished ? Text(_doneText) : UITools.GetInstance().FormateTime2(secondsLeft, isRetainTopTwo: false);
        Controls.Get<Label>("Text_Pro").Text = isWaiting ? "" : progress;
    }

    private void Claim()
    {
        if (!IsFinished)
        {
            return;
        }
        DoEffect = true;
        Controls.Get("Button_Reward").SetActive(false);
        OrderQuestSys.GetInstance().RequestOrderQuestReward(_aOrderUIData.OrderData.Id);
        OnRewardClickCallback?.Invoke(_ItemId);
    }
}
