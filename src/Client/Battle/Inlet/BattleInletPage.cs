using Assets.Scripts.Sys.Arena;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.UI.Mall;
using Vantor.UI.Shop;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The page of one kind of battle in the <see cref="BattleInletPanel"/>.</summary>
public abstract class BattleInletPage : SkinPart
{
    /// <summary>The feature that has to be unlocked for this kind of battle. Many names call a feature a function.</summary>
    public abstract FunctionOpenType Function { get; }

    protected BattleInletPanel Panel { get; private set; } = null!;

    public void Init(BattleInletPanel panel) => Panel = panel;

    /// <summary>Whether this kind of battle is closed, because its season ends within half an hour. If so, tells the player.</summary>
    public virtual bool WarnIfSeasonEnds() => false;

    /// <summary>Updates the page. Called when the player chooses this kind of battle, or when something about it has changed.</summary>
    public abstract void Show();

    /// <summary>Updates the remaining time of the season. Called in each frame while this kind of battle is chosen.</summary>
    public virtual void ShowTime()
    {
    }

    /// <summary>Called when the player clicks the large button, which all kinds except the showdown have.</summary>
    public virtual void Enter()
    {
    }

    /// <summary>Closes all panels and requests a battle, while clouds cover the screen.</summary>
    protected static void CloseAllAndRequestBattle(E_CombatType battle)
    {
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        if (MapView.GetInstance().GetScript()) // the player's island is open
        {
            MapView.GetInstance().LoadingSet(Request);
        }
        else
        {
            CameraMove.GetInstance().LoadingSet(Request, setloadingBool: true); // true: opens the clouds again if the battle can't be loaded
        }

        void Request() => BattleScheduler.singleton.RequestBattle(battle);
    }

    /// <summary>Opens the arena shop, unless the player is searching for an opponent.</summary>
    protected static void OpenArenaShop()
    {
        if (!WarnIfSearching())
        {
            UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(MallPanel.Shops, MallPanel_Shop.Arena);
        }
    }

    /// <summary>Whether the player is searching for an opponent in the Peak Arena. If so, shows a message.</summary>
    internal static bool WarnIfSearching()
    {
        var isSearching = RealTimeArenaSys.GetInstance().matchState;
        if (isSearching)
        {
            Toast(SharedTexts.Searching);
        }
        return isSearching;
    }
}
