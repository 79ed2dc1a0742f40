using ShopMsg;
using Vantor.Sys.Shop;

namespace Vantor.UI.Shop;

/// <summary>New goods on the day's shelf before their time: some times a day for free, then for gems. No shop offers it today, so its skin hides it.</summary>
internal sealed class ShopRefresh
{
    private const int _left = 405019;
    private const int _question = 405047;
    private const int _noneLeft = 405220;
    private const int _refreshed = 65;

    private readonly ControlIndex _controls;
    private SHOP_TYPE _shop;
    private DAILY_SHOP _shelf = new();
    private bool _isAsked;

    public ShopRefresh(ControlIndex controls)
    {
        _controls = controls;
        controls.OnClick("Button_Refresh", Ask);
    }

    private REFRESH_TYPE Next => _shelf.DailyFreeUsed < _shelf.DailyFreeRefresh ? REFRESH_TYPE.RtFree
        : _shelf.DailyPayUsed < _shelf.DailyPayRefresh ? REFRESH_TYPE.RtPay
        : REFRESH_TYPE.RtNone;

    public void Show(SHOP_TYPE shop, DAILY_SHOP shelf)
    {
        (_shop, _shelf) = (shop, shelf);
        var all = shelf.DailyFreeRefresh + shelf.DailyPayRefresh;
        _controls.Get<Label>("Text_RefreshCount").Text = Text(_left, $"{all - shelf.DailyFreeUsed - shelf.DailyPayUsed}", $"{all}");
        _controls.Get("Button_Refresh").SetGrey(Next == REFRESH_TYPE.RtNone);
    }

    /// <summary>The answer has come. Goods that change by themselves do so without a word.</summary>
    public void Finish(int result)
    {
        if (_isAsked && result == 0)
        {
            Toast(_refreshed);
        }
        else if (_isAsked)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"New goods refused: {(ShopRetCode)result}");
        }
        _isAsked = false;
    }

    private void Ask()
    {
        var next = Next;
        switch (next)
        {
            case REFRESH_TYPE.RtNone:
                Toast(_noneLeft);
                return;
            case REFRESH_TYPE.RtPay:
                MessagePanelMgr.GetInstance().ShowBuyResourcePanel(Text(_question), _shelf.RefreshCost + (_shelf.AddCost * _shelf.DailyPayUsed), (isOk, _) =>
                {
                    if (isOk)
                    {
                        Request();
                    }
                });
                return;
            default:
                Request();
                return;
        }

        void Request()
        {
            _isAsked = true;
            ShopSys.GetInstance().RequestRefreshShop(_shop, MENU_TYPE.MtDaily, next);
        }
    }
}
