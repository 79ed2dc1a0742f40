using ShopMsg;

namespace Vantor.UI.Shop;

/// <summary>New goods on the day's shelf before their time: some times a day for free, then for gems. No shop offers it today, so its skin hides it.</summary>
internal sealed class ShopRefresh
{
    private const int _left = 405019;
    private const int _question = 405047;
    private const int _noneLeft = 405220;
    private const int _refreshed = 65;

    private readonly ControlIndex _controls;
    private readonly Action<REFRESH_TYPE> _request;
    private DAILY_SHOP _shelf = new();

    /// <summary>The player has asked for it himself.</summary>
    private bool isShowRefreshTip;

    /// <param name="request">Asks the server for new goods.</param>
    public ShopRefresh(ControlIndex controls, Action<REFRESH_TYPE> request)
    {
        (_controls, _request) = (controls, request);
        controls.OnClick("Button_Refresh", OnButtonRefreshClick);
    }

    private REFRESH_TYPE curRefreshType => _shelf.DailyFreeUsed < _shelf.DailyFreeRefresh ? REFRESH_TYPE.RtFree
        : _shelf.DailyPayUsed < _shelf.DailyPayRefresh ? REFRESH_TYPE.RtPay
        : REFRESH_TYPE.RtNone;

    public void ResetRefreshCount(DAILY_SHOP shelf)
    {
        _shelf = shelf;
        var all = shelf.DailyFreeRefresh + shelf.DailyPayRefresh;
        _controls.Get<Label>("Text_RefreshCount").Text = Text(_left, $"{all - shelf.DailyFreeUsed - shelf.DailyPayUsed}", $"{all}");
        _controls.Get("Button_Refresh").SetGrey(curRefreshType == REFRESH_TYPE.RtNone);
    }

    /// <summary>The answer has come. Goods that change by themselves do so without a word.</summary>
    public void Finish(int result)
    {
        if (isShowRefreshTip && result == 0)
        {
            Toast(_refreshed);
        }
        else if (isShowRefreshTip)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"New goods refused: {(ShopRetCode)result}");
        }
        isShowRefreshTip = false;
    }

    private void OnButtonRefreshClick()
    {
        if (_shelf.DailyPayUsed == _shelf.DailyPayRefresh)
        {
            Toast(_noneLeft);
        }
        else if (curRefreshType != REFRESH_TYPE.RtPay)
        {
            Request();
        }
        else
        {
            MessagePanelMgr.GetInstance().AskToPay(Text(_question), _shelf.RefreshCost + (_shelf.AddCost * _shelf.DailyPayUsed), Request);
        }
    }

    private void Request()
    {
        isShowRefreshTip = true;
        _request(curRefreshType);
    }
}
