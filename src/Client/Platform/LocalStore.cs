using System.Collections;
using GameUtils;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Orders products from the local store, which replaces the app store and charges nothing. The game server delivers them.</summary>
internal static class LocalStore
{
    private const int _notAvailableText = 686010;
    private const int _nothingIsChargedText = 686011;
    private const int _noAnswerText = 686012;
    private const int _alreadyReceivedText = 686055;
    private const int _gemsOnceADayText = 686056;
    private const int _onlySmallestPackText = 686057;

    /// <summary>The store's HTTP status for a product that the player has already received.</summary>
    private const int _alreadyReceivedStatus = 409;

    /// <summary>Number of attempts to send an order. All attempts have the same order number, so the store delivers the product only once.</summary>
    private const int _maxAttempts = 3;

    /// <summary>Setting with the day on which the player last received a pack of gems.</summary>
    private const string _dayOfGemsKey = "DayOfGems";

    /// <summary>The product that is being ordered, and the login. A second click doesn't order the product again.</summary>
    private static (int Product, int LoginNumber) _currentOrder;

    /// <summary>Number of the current login since the program started, counted from 0.</summary>
    private static int LoginNumber => SysMgr.GetInstance().Loading_Count;

    private static IEnumerable<Mall_ProductInfo> Packs => SchemeMgr.singleton.GetMallInfoMgr().GetMall_ProductInfoList().Values;

    /// <summary>Whether the store sells a pack of gems. Only the pack with the fewest gems (Token) is for sale.</summary>
    public static bool Sells(Mall_ProductInfo gemPack) => gemPack.Token <= Packs.Min(static pack => pack.Token);

    /// <summary>Whether the player has already received today's pack of gems.</summary>
    public static bool HasReceivedGemsToday => UserDataManager.GetInstance().GetInt(_dayOfGemsKey, 0) == SysMgr.Today;

    public static void Purchase(int product, string name, Action onBought)
    {
        if (_currentOrder == (product, LoginNumber))
        {
            return;
        }
        var store = BuildSettings.Get("StoreServer");
        if (store == "")
        {
            Toast(_notAvailableText);
            return;
        }
        var gemPack = Packs.FirstOrDefault(pack => pack.pc_id == product);
        if (gemPack != null && !Sells(gemPack))
        {
            Toast(_onlySmallestPackText);
            return;
        }
        if (gemPack != null && HasReceivedGemsToday)
        {
            Toast(_alreadyReceivedText);
            return;
        }
        var limit = gemPack != null ? $"\n{Text(_gemsOnceADayText)}" : "";
        MessagePanelMgr.GetInstance().Ask(Text(_nothingIsChargedText, name) + limit, () =>
        {
            _currentOrder = (product, LoginNumber);
            ProcessWide.AddReset(static () => _currentOrder = default);
            SysMgr.GetInstance().StartRoutine(Order(store, product, onBought));
        });
    }

    /// <summary>Sends an order and reports the result. If the game restarts meanwhile, the product arrives with the next login.</summary>
    private static IEnumerator Order(string store, int product, Action onBought)
    {
        var loginNumber = LoginNumber;
        var today = SysMgr.Today; // the answer can arrive after midnight
        var address = $"{store}/order?number={Guid.NewGuid():N}&user={PlayerSys.OwnId}&product={product}";
        for (var attempt = 0; attempt < _maxAttempts; attempt++)
        {
            using var request = new WebRequest(address, "POST").Send();
            yield return request;
            if (loginNumber != LoginNumber)
            {
                yield break;
            }
            if ((request.IsSuccess || request.Status == _alreadyReceivedStatus) && Packs.Any(pack => pack.pc_id == product))
            {
                UserDataManager.GetInstance().SetInt(_dayOfGemsKey, (int)today);
            }
            if (request.IsSuccess)
            {
                _currentOrder = default;
                onBought();
                yield break;
            }
            if (request.Status == _alreadyReceivedStatus)
            {
                _currentOrder = default;
                Toast(_alreadyReceivedText);
                yield break;
            }
            Log.Info($"store: {request.Error}");
        }
        _currentOrder = default;
        Toast(_noAnswerText);
    }
}
