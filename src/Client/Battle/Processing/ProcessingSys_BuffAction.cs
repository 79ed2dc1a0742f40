using System.Globalization;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Processing;

/// <summary>
/// Shows buffs on those who have them. The animation table knows what a buff looks like by its id, and what all buffs of a type look
/// like by the number 2 and the type. "buff+" is for good ones, "buff-" for bad ones and for those that work once, "trigger" for the
/// moment in which one acts.
/// </summary>
public sealed class ProcessingSys_BuffAction : ProcessingSys<CompEvent_BuffAction, Struct_BuffAction>
{
    private const int _types = 2;

    protected override void Execute(in Struct_BuffAction action)
    {
        if (Sys_DataMgr.Get_BuffListComp(action.markID) == null)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (action is { buffID: <= 0, eBuffType: E_BuffType.None })
        {
            return;
        }
        var recipients = action.recipientIds is { Count: > 0 } known ? known : [action.markID];
        switch (action.eBuffOp)
        {
            case E_BuffBevOp.Remove:
                RemoveBuff(action, recipients);
                break;
            case E_BuffBevOp.Add:
                AddBuff(action, recipients);
                break;
            case E_BuffBevOp.Once:
                OnceBuff(action, recipients);
                break;
            case E_BuffBevOp.Trigger:
                TriggerBuff(action, recipients);
                break;
            default:
                Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eBuffOp));
                return;
        }
        Done(action);
    }

    /// <summary>It is seen for as long as someone has it.</summary>
    private static void AddBuff(in Struct_BuffAction action, List<int> recipients)
    {
        foreach (var recipient in recipients)
        {
            var skin = SkinOf(recipient);
            Add_ShowBuff(action, recipient, GetBuffIDConfig(action.buffID, skin, action.eBuffDir));
            Add_ShowBuff(action, recipient, GetBuffIDConfig(TypeOf(action), skin, action.eBuffDir));
        }
    }

    private static void Add_ShowBuff(in Struct_BuffAction action, int recipient, EffectConfig? config)
    {
        if (Sys_DataMgr.Get_BuffListComp(recipient) is not { } buffs || ChainOf(config) is not { } chain)
        {
            return;
        }
        buffs.persistentBuffs.Add((NumberOf(action), chain.bev.BevID));
        if (buffs.buffAgents.GetValueOrDefault(chain.bev.BevID) is not { Count: > 0 })
        {
            Sys_BevAgent.Play(chain, action.markID, [recipient], targetPos: Sys_DataMgr.Get_MiddlePos([recipient]), running: buffs.buffAgents[chain.bev.BevID] = []);
        }
    }

    /// <summary>It works at once, and is seen in that moment.</summary>
    private static void OnceBuff(in Struct_BuffAction action, List<int> recipients)
    {
        var skin = SkinOf(recipients[0]);
        ShowBuffEffect(GetBuffIDConfig(TypeOf(action), skin, action.eBuffDir), action.markID, recipients);
        var config = GetBuffIDConfig(action.buffID, skin, 0);
        if (config is { Catagory: "", SkillBevID: 0 })
        {
            Log.Error($"Buff配置: {action.buffID} 配置无效, 请检查!");
        }
        ShowBuffEffect(config, action.markID, recipients);
    }

    /// <summary>One that somebody has acts.</summary>
    private static void TriggerBuff(in Struct_BuffAction action, List<int> recipients)
    {
        var config = GetTriggerBuffConfig(action.buffID, SkinOf(recipients[0]));
        if (config is { Catagory: "", SkillBevID: 0 })
        {
            Log.Error($"Buff配置: {action.buffID} 以 trigger 为关键字的配置无效, 请检查!");
        }
        ShowBuffEffect(config, action.markID, recipients);
    }

    private static void ShowBuffEffect(EffectConfig? config, int caster, List<int> recipients)
    {
        if (ChainOf(config) is not { } chain)
        {
            return;
        }
        switch ((E_ShowType)chain.bev.ShowType)
        {
            case E_ShowType.Single:
                Sys_BevAgent.Play(chain, caster, [recipients[0]], targetPos: Sys_DataMgr.Get_MiddlePos([.. recipients]));
                break;
            case E_ShowType.Multiple:
                foreach (var recipient in recipients)
                {
                    Sys_BevAgent.Play(chain, caster, [recipient], targetPos: Sys_DataMgr.Get_MiddlePos([recipient]));
                }
                break;
        }
    }

    /// <summary>What other buffs show too stays.</summary>
    private static void RemoveBuff(in Struct_BuffAction action, List<int> recipients)
    {
        var buff = NumberOf(action);
        foreach (var recipient in recipients)
        {
            if (Sys_DataMgr.Get_BuffListComp(recipient) is not { } buffs || buffs.persistentBuffs.RemoveWhere(shown => shown.Buff == buff) == 0)
            {
                continue;
            }
            foreach (var (behaviour, running) in buffs.buffAgents)
            {
                if (!buffs.persistentBuffs.Any(shown => shown.Behaviour == behaviour))
                {
                    buffs.buffAgents.Remove(behaviour);
                    running.ForEach(static agent => agent.status = E_BevAgentStatus.INTERRUPT);
                }
            }
        }
    }

    /// <summary>A buff without a number of its own goes by its type.</summary>
    private static int NumberOf(in Struct_BuffAction action) => action.buffID > 0 ? action.buffID : TypeOf(action);

    /// <summary>The number of all buffs of its type; 0 for none.</summary>
    private static int TypeOf(in Struct_BuffAction action) => action.eBuffType == E_BuffType.None ? 0 : Utility.AddHeadNum(_types, (int)action.eBuffType);

    private static int SkinOf(int markId) => Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_Subjection>()?.skinID ?? 0;

    private static EffectConfig? GetBuffIDConfig(int id, int skin, int direction) => GetBuffConfig(direction == 1 ? "buff+" : "buff-", id, skin);

    private static EffectConfig? GetTriggerBuffConfig(int id, int skin) => GetBuffConfig("trigger", id, skin);

    /// <summary>Null for what isn't seen.</summary>
    private static EffectConfig? GetBuffConfig(string name, int id, int skin) =>
        id < 1 ? null : SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo(id.ToString(CultureInfo.InvariantCulture), skin)?.effectConfigs.GetValueOrDefault(name);

    private static BevChain? ChainOf(EffectConfig? config) =>
        config == null ? null : SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(config.Catagory, config.SkillBevID);
}
