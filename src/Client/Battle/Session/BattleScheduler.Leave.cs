using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>The part that leaves a battle: the player gives up or closes the result, and everything that belongs to the battle is removed.</content>
public sealed partial class BattleScheduler
{
    /// <summary>
    /// Ends the battle or replay. If the battle isn't over yet, the player gives up. If the result is already shown, the caller also has to leave the
    /// view.
    /// </summary>
    public void ForceCloseBattle()
    {
        if (!HasBattlefield || comp_DataMgr is not { } data)
        {
            return;
        }
        switch (ECombatPhase)
        {
            case E_CombatPhase.SETTLEMENT:
                FinishBattle(onFinish: null);
                break;
            case E_CombatPhase.IN_BATTLE when data.ePattern == E_Pattern.Record:
                FinishBattle(onFinish: null);
                SceneController.singleton.LeaveBattle();
                break;
            case E_CombatPhase.IN_BATTLE:
                Transfer2Dll.RequestStatisticsData(data.battleID); // the answer reports the damage done so far, and ends the battle
                Transfer2Dll.RequestQuitBattle(data.battleID, data.ownerUID); // makes the player lose: destroys their island in this battle
                break;
            case E_CombatPhase.PREPARE:
                Transfer2Dll.RequestStatisticsData(data.battleID); // the answer ends the battle; the damage is still 0
                break;
        }
    }

    /// <summary>Ends the battle in any phase, and removes everything that belongs to it.</summary>
    /// <param name="onFinish">Called if there was a battle.</param>
    public void FinishBattle(Action? onFinish)
    {
        LeaveCount++; // so that a replay that is still loading doesn't start
        ClearLoading();
        Requested = false;
        builtInServer?.Dispose();
        builtInServer = null;
        if (ECombatPhase == E_CombatPhase.Exit)
        {
            return;
        }
        Sys_PluginBattle.singleton.StopBattle(comp_DataMgr?.battleID ?? 0);
        Internal_Destroy(); // removes everything from the field
        _world?.Dispose_BattleField();
        _world?.Dispose_MapFight();
        _world?.ECSWorld_Destroy();
        _world = null;
        BattleMessageEnum.Clear();
        ResourcesManager.Instance.UnloadUnusedBundle();
        ECombatPhase = E_CombatPhase.Exit;
        onFinish?.Invoke();
    }

    /// <summary>Destroys everything on the field, but not the field itself.</summary>
    private static void Internal_Destroy()
    {
        foreach (var entity in Sys_DataMgr.Get_AllEntity(E_Entity.eNull))
        {
            if (entity.Get<Comp_Entity>()?.eEntity is not (E_Entity.Mgr or E_Entity.Static))
            {
                entity.Get<Comp_Animation>()?.DisposeModules();
                entity.Destroy();
            }
        }
    }
}
