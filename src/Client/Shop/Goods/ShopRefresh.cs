using ShopMsg;

namespace Vantor.UI.Shop;

/// <summary>The button that replaces the daily items early. Hidden, because no shop offers this now.</summary>
internal sealed class ShopRefresh
{
    private const int _refreshesLeftText = 405019;
    private const int _refreshQuestionText = 405047;

    private readonly ControlIndex _controls;
    private readonly Action<REFRESH_TYPE> _request;
    private DAILY_SHOP _dailyShop = new();

    /// <summary>Whether the player has requested the current refresh, so that a message has to report its result.</summary>
    private bool isShowRefreshTip;

    /// <param name="request">Called to request new items from the server.</param>
    public ShopRefresh(ControlIndex controls, Action<REFRESH_TYPE> request)
    {
        (_controls, _request) = (controls, request);
        controls.OnClick("Button_Refresh", OnButtonRefreshClick);
    }

    /// <summary>How the next refresh is paid for; RtNone if there are none left today.</summary>
    private REFRESH_TYPE curRefreshType
    {
        get
        {
            if (_dailyShop.DailyFreeUsed < _dailyShop.DailyFreeRefresh)
            {
                return REFRESH_TYPE.RtFree;
            }
            return _dailyShop.DailyPayUsed < _dailyShop.DailyPayRefresh ? REFRESH_TYPE.RtPay : REFRESH_TYPE.RtNone;
        }
    }

    /// <summary>Shows how many refreshes are left. Doesn't change their number.</summary>
    public void ResetRefreshCount(DAILY_SHOP dailyShop)
    {
        _dailyShop = dailyShop;
        var all = dailyShop.DailyFreeRefresh + dailyShop.DailyPayRefresh;
        _controls.Get<Label>("Text_RefreshCount").Text = Text(_refreshesLeftText, $"{all - dailyShop.DailyFreeUsed - dailyShop.DailyPayUsed}", $"{all}");
        _controls.Get("Button_Refresh").SetGrey(curRefreshType == REFRESH_TYPE.RtNone);
    }

    /// <summary>Reports the result of a refresh to the player, but only if the player has requested it.</summary>
    public void Finish(int result)
    {
        if (isShowRefreshTip && result == 0)
        {
            Toast(SharedTexts.ListRefreshed);
        }
        else if (isShowRefreshTip)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"The server refuses to refresh the shop: {(ShopRetCode)result}");
        }
        isShowRefreshTip = false;
    }

    private void OnButtonRefreshClick()
    {
        // Free refreshes are used first. If no paid ones are left, there are no free ones either.
        if (_dailyShop.DailyPayUsed == _dailyShop.DailyPayRefresh)
        {
            Toast(SharedTexts.NoRefreshesLeft);
        }
        else if (curRefreshType != REFRESH_TYPE.RtPay)
        {
            Request();
        }
        else
        {
            MessagePanelMgr.GetInstance().AskToPay(Text(_refreshQuestionText), _dailyShop.RefreshCost + (_dailyShop.AddCost * _dailyShop.DailyPayUsed), Request);
        }
    }

    private void Request()
    {
        isShowRefreshTip = true;
        _request(curRefreshType);
    }
}
