using System.Globalization;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;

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
        if (!Enum.IsDefined(action.eBuffOp))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eBuffOp));
            return;
        }
        var recipients = action.recipientIds is { Count: > 0 } known ? known : [action.markID];
        var type = Utility.AddHeadNum(_types, (int)action.eBuffType);
        var buff = action.buffID > 0 ? action.buffID : type;
        if (action.eBuffOp == E_BuffBevOp.Remove)
        {
            recipients.ForEach(recipient => RemoveBuff(recipient, buff));
            Done(action);
            return;
        }
        Show(action, buff, action.buffID, recipients);
        if (action.eBuffType != E_BuffType.None && action.eBuffOp != E_BuffBevOp.Trigger)
        {
            Show(action, buff, type, recipients);
        }
        Done(action);
    }

    /// <param name="look">A row of the animation table.</param>
    private static void Show(in Struct_BuffAction action, int buff, int look, List<int> recipients)
    {
        if (action.eBuffOp == E_BuffBevOp.Add)
        {
            AddBuff(action, buff, look, recipients);
        }
        else
        {
            ShowBuffEffect(action, look, recipients);
        }
    }

    private static void AddBuff(in Struct_BuffAction action, int buff, int look, List<int> recipients)
    {
        foreach (var recipient in recipients)
        {
            if (Sys_DataMgr.Get_BuffListComp(recipient) is not { } buffs || FindChain(action, look, recipient) is not { } chain)
            {
                continue;
            }
            buffs.persistentBuffs.Add((buff, chain.bev.BevID));
            if (buffs.buffAgents.GetValueOrDefault(chain.bev.BevID) is not { Count: > 0 })
            {
                Sys_BevAgent.Play(chain, action.markID, [recipient], targetPos: Sys_DataMgr.Get_MiddlePos([recipient]), running: buffs.buffAgents[chain.bev.BevID] = []);
            }
        }
    }

    private static void ShowBuffEffect(in Struct_BuffAction action, int look, List<int> recipients)
    {
        if (FindChain(action, look, recipients[0]) is not { } chain)
        {
            return;
        }
        switch ((E_ShowType)chain.bev.ShowType)
        {
            case E_ShowType.Single:
                Sys_BevAgent.Play(chain, action.markID, [recipients[0]], targetPos: Sys_DataMgr.Get_MiddlePos([.. recipients]));
                break;
            case E_ShowType.Multiple:
                foreach (var recipient in recipients)
                {
                    Sys_BevAgent.Play(chain, action.markID, [recipient], targetPos: Sys_DataMgr.Get_MiddlePos([recipient]));
                }
                break;
        }
    }

    /// <summary>What other buffs show too stays.</summary>
    private static void RemoveBuff(int recipient, int buff)
    {
        if (Sys_DataMgr.Get_BuffListComp(recipient) is not { } buffs || buffs.persistentBuffs.RemoveWhere(shown => shown.Buff == buff) == 0)
        {
            return;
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

    private static BevChain? FindChain(in Struct_BuffAction action, int look, int recipient)
    {
        var skin = Sys_DataMgr.Get_Entity(recipient, E_Entity.eNull).Get<Comp_Subjection>()?.skinID ?? 0;
        var isGood = action.eBuffDir == 1 && (action.eBuffOp != E_BuffBevOp.Once || look != action.buffID);
        var name = action.eBuffOp == E_BuffBevOp.Trigger ? "trigger" : isGood ? "buff+" : "buff-";
        var effects = SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo(look.ToString(CultureInfo.InvariantCulture), skin)?.effectConfigs;
        if (effects?.GetValueOrDefault(name) is not { } effect)
        {
            return null;
        }
        if (look == action.buffID && action.eBuffOp is E_BuffBevOp.Once or E_BuffBevOp.Trigger && effect is { Catagory: "", SkillBevID: 0 })
        {
            Log.Error($"Buff配置: {look} {(name == "trigger" ? "以 trigger 为关键字的" : "")}配置无效, 请检查!");
        }
        return SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(effect.Catagory, effect.SkillBevID);
    }
}
