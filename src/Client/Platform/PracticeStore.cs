using System.Collections;
using GameUtils;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>The store of a machine that has none: it charges nothing, and says so. The goods come from the game server.</summary>
internal static class PracticeStore
{
    private const int _notHere = 686010;
    private const int _nothingIsCharged = 686011;
    private const int _noAnswer = 686012;
    private const int _noMore = 686055;
    private const int _gemsOnceADay = 686056;

    /// <summary>The store's answer for what the buyer has had as often as it can be had.</summary>
    private const int _soldOut = 409;

    /// <summary>The store knows an order by its number: asked for again, it is still the same purchase.</summary>
    private const int _attempts = 3;

    /// <summary>The product whose order is under way, and in which login: a second press doesn't buy it once more.</summary>
    private static (int Product, int Login) _ordered;

    private static int Login => SysMgr.GetInstance().Loading_Count;

    public static void Purchase(int product, string name, Action over)
    {
        if (_ordered == (product, Login))
        {
            return;
        }
        var store = BuildSettings.Get("StoreServer");
        if (store == "")
        {
            Toast(_notHere);
            return;
        }
        var isGems = SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values.Any(offer => offer.pc_id == product);
        var limit = isGems ? $"\n{Text(_gemsOnceADay)}" : ""; // whoever takes a small pack is to know what he forgoes
        MessagePanelMgr.GetInstance().Ask(Text(_nothingIsCharged, name) + limit, () =>
        {
            _ordered = (product, Login);
            ProcessWide.OnForget(static () => _ordered = default);
            SysMgr.GetInstance().StartRoutine(Order(store, product, over));
        });
    }

    /// <summary>Ends with the login: what comes later is told to nobody, and the next login finds it.</summary>
    private static IEnumerator Order(string store, int product, Action over)
    {
        var login = Login;
        var order = $"{store}/order?number={Guid.NewGuid():N}&user={PlayerSys.OwnId}&product={product}";
        for (var attempt = 0; attempt < _attempts; attempt++)
        {
            using var request = new WebRequest(order, "POST").Send();
            yield return request;
            if (login != Login)
            {
                yield break;
            }
            if (request.IsSuccess)
            {
                _ordered = default;
                over();
                yield break;
            }
            if (request.Status == _soldOut)
            {
                _ordered = default;
                Toast(_noMore);
                yield break;
            }
            Log.Info($"store: {request.Error}");
        }
        _ordered = default;
        Toast(_noAnswer);
    }
}
