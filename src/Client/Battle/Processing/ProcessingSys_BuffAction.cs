using System.Globalization;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Processing;

/// <summary>Shows buffs on the field. The animation table has effects for single buffs, and for all buffs of a type.</summary>
/// <remarks>The holder is the entity that has the buff. The recipients are the entities at which the buff is shown, usually only the holder itself.</remarks>
public sealed class ProcessingSys_BuffAction : ProcessingSys<CompEvent_BuffAction, Struct_BuffAction>
{
    /// <summary>In the animation table, the id for a type of buffs is this digit, followed by the type's number: 2999 for type 999.</summary>
    private const int _typePrefix = 2;

    /// <summary>Effects by the id of a buff or a type, then by name, such as "buff+". So far, they don't depend on the holder's look.</summary>
    private readonly Dictionary<int, Dictionary<string, EffectConfig>> bevConfigs = [];

    public override void Destroy() => bevConfigs.Clear();

    protected override void Execute(in Struct_BuffAction action)
    {
        var holder = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (holder.Get<Comp_BuffList>() is not { } buffs)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (action is { buffID: <= 0, eBuffType: E_BuffType.None })
        {
            return; // there is no buff to show, and so no result to report
        }
        var look = holder.Get<Comp_Subjection>()?.skinID ?? 0; // number of the entity's look in the animation table; 0 for the usual one
        switch (action.eBuffOp)
        {
            case E_BuffBevOp.Remove:
                RemoveBuff(action, buffs);
                break;
            case E_BuffBevOp.Add:
                AddBuff(action, buffs, look);
                break;
            case E_BuffBevOp.Once:
                OnceBuff(action, look);
                break;
            case E_BuffBevOp.Trigger:
                TriggerBuff(action, look);
                break;
            default:
                Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eBuffOp));
                return;
        }
        Done(action);
    }

    /// <summary>Shows a buff for as long as the holder has it.</summary>
    /// <remarks>At present, all buffs have a single recipient. With several, the buff's own effect would appear several times at each of them.</remarks>
    private void AddBuff(in Struct_BuffAction action, Comp_BuffList buffs, int look)
    {
        if (GetBuffIDConfig(EffectIdOfType(action), look, action.eBuffDir) is { } typeConfig)
        {
            ShowBuff(action, buffs, KeyOfType(action), typeConfig);
        }
        if (GetBuffIDConfig(action.buffID, look, action.eBuffDir) is { } ownConfig)
        {
            foreach (var recipient in RecipientsOf(action))
            {
                ShowBuff(action, buffs, (action.buffID, recipient), ownConfig);
            }
        }
    }

    /// <summary>Starts an effect at all recipients, unless it is already shown. The key identifies the effect.</summary>
    private static void ShowBuff(in Struct_BuffAction action, Comp_BuffList buffs, (int Buff, int Recipient) key, EffectConfig config)
    {
        buffs.persistentBuffs.Add(key);
        if (buffs.buffAgents.GetValueOrDefault(key) is not { Count: > 0 })
        {
            buffs.buffAgents[key] = ShowBuffEffect(config, action.markID, RecipientsOf(action));
        }
    }

    /// <summary>Shows a buff that has a single, immediate effect.</summary>
    private void OnceBuff(in Struct_BuffAction action, int look)
    {
        if (GetBuffIDConfig(EffectIdOfType(action), look, action.eBuffDir) is { } typeConfig)
        {
            ShowBuffEffect(typeConfig, action.markID, RecipientsOf(action));
        }
        ShowShortEffect(action, GetBuffIDConfig(action.buffID, look, direction: 0), $"Buff配置: {action.buffID} 配置无效, 请检查!"); // "The buff's entry is invalid."
    }

    /// <summary>Shows the moment when an existing buff acts.</summary>
    private void TriggerBuff(in Struct_BuffAction action, int look) =>
        ShowShortEffect(action, GetTriggerBuffConfig(action.buffID, look), $"Buff配置: {action.buffID} 以 trigger 为关键字的配置无效, 请检查!"); // "The buff's entry for trigger is invalid."

    /// <summary>Plays a short effect, or logs an error if the table's entry is empty.</summary>
    private static void ShowShortEffect(in Struct_BuffAction action, EffectConfig? config, string error)
    {
        if (config is { Catagory: "", SkillBevID: 0 })
        {
            Log.Error(error);
        }
        else if (config != null)
        {
            ShowBuffEffect(config, action.markID, RecipientsOf(action));
        }
    }

    /// <summary>Plays the behaviours that show a buff, and returns those that are running. Each one is removed from the list when it ends.</summary>
    private static List<Comp_BevAgent> ShowBuffEffect(EffectConfig config, int holder, List<int> recipients)
    {
        var running = new List<Comp_BevAgent>();
        var chain = SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(config.Catagory, config.SkillBevID);
        // The durations are 0, since nothing has to fly to the recipients first.
        switch ((E_ShowType?)chain?.bev.ShowType)
        {
            case E_ShowType.Single: // once, in the middle of all recipients; the id -1 stands for no recipient
                Sys_BevAgent.Play(chain, holder, [recipients is [var first, ..] ? first : -1], durations: [0], Sys_DataMgr.Get_MiddlePos([.. recipients]), running: running);
                break;
            case E_ShowType.Multiple: // once at each recipient
                recipients.ForEach(recipient => Sys_BevAgent.Play(chain, holder, [recipient], durations: [0], running: running));
                break;
        }
        return running;
    }

    private static void RemoveBuff(in Struct_BuffAction action, Comp_BuffList buffs)
    {
        HideBuff(buffs, KeyOfType(action));
        foreach (var recipient in RecipientsOf(action))
        {
            HideBuff(buffs, (action.buffID, recipient));
        }
    }

    private static void HideBuff(Comp_BuffList buffs, (int Buff, int Recipient) key)
    {
        buffs.persistentBuffs.Remove(key);
        if (buffs.buffAgents.Remove(key, out var running))
        {
            running.ForEach(static agent => agent.status = E_BevAgentStatus.INTERRUPT);
        }
    }

    private static List<int> RecipientsOf(in Struct_BuffAction action) => action.recipientIds ?? [];

    /// <summary>Returns the key of the effects for the buff's type, which belong to no recipient.</summary>
    private static (int Buff, int Recipient) KeyOfType(in Struct_BuffAction action) => (EffectIdOfType(action), 0);

    /// <summary>Returns the id in the animation table for the effects of all buffs of this type; 0 for none.</summary>
    private static int EffectIdOfType(in Struct_BuffAction action) => action.eBuffType == E_BuffType.None ? 0 : Utility.AddHeadNum(_typePrefix, (int)action.eBuffType);

    /// <param name="direction">1 for a good buff; other values for a bad one, or for one that acts only once.</param>
    private EffectConfig? GetBuffIDConfig(int id, int look, int direction) => GetBuffConfig(direction == 1 ? "buff+" : "buff-", id, look);

    private EffectConfig? GetTriggerBuffConfig(int id, int look) => GetBuffConfig("trigger", id, look);

    /// <summary>Returns an effect of a buff; null if the buff doesn't have it.</summary>
    /// <param name="name">"buff+" for a good buff, "buff-" for a bad one or one that acts only once, "trigger" for the moment when a buff acts.</param>
    private EffectConfig? GetBuffConfig(string name, int id, int look) => GetBevConfigs(id, look)?.GetValueOrDefault(name);

    /// <summary>Returns the effects of a buff by their names; null if it has none.</summary>
    private Dictionary<string, EffectConfig>? GetBevConfigs(int id, int look)
    {
        if (!bevConfigs.TryGetValue(id, out var configs) &&
            SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo(id.ToString(CultureInfo.InvariantCulture), look) is { } config)
        {
            bevConfigs[id] = configs = config.effectConfigs;
        }
        return configs;
    }
}
