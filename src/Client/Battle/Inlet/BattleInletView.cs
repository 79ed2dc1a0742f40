using Assets.Scripts.Sys.Arena;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.UI.Mall;
using Vantor.UI.Shop;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>All about one kind of battle, beside its entry in the <see cref="BattleInletPanel"/>.</summary>
public abstract class BattleInletView : SkinPart
{
    /// <summary>It has to be open for this kind, and has its page in the help.</summary>
    public abstract FunctionOpenType Feature { get; }

    protected BattleInletPanel Hub { get; private set; } = null!;

    public void Init(BattleInletPanel hub) => Hub = hub;

    /// <summary>In the last half hour of its season nobody comes in, and hears why.</summary>
    public virtual bool IsSeasonOver() => false;

    /// <summary>The player has chosen this kind, or something about it has changed.</summary>
    public abstract void Show();

    /// <summary>Each frame while the player is here.</summary>
    public virtual void ShowTime()
    {
    }

    /// <summary>The large button that all kinds share.</summary>
    public virtual void Enter()
    {
    }

    /// <summary>For a battle, behind clouds: they rise from the player's home, or close where he is.</summary>
    protected static void Leave(E_CombatType battle)
    {
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        if (MapView.GetInstance().GetScript())
        {
            MapView.GetInstance().LoadingSet(Request);
        }
        else
        {
            CameraMove.GetInstance().LoadingSet(Request, setloadingBool: true);
        }

        void Request() => BattleScheduler.singleton.RequestBattle(battle);
    }

    protected static void OpenArenaShop()
    {
        if (!IsSearching())
        {
            UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(MallPanel.Shops, MallPanel_Shop.Arena);
        }
    }

    /// <summary>Who waits for an opponent in the peak arena stays where he is, and is told so.</summary>
    internal static bool IsSearching()
    {
        const int searching = 509008;
        var isSearching = RealTimeArenaSys.GetInstance().matchState;
        if (isSearching)
        {
            Toast(searching);
        }
        return isSearching;
    }
}
