using R3;
using Vantor.Battle.Components;
using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Battle;

/// <summary>Publishes the scripted events of a dungeon, such as an entity that speaks.</summary>
public sealed partial class BattleEventsService : IDisposable
{
    private readonly int dungeonID;

    /// <summary>Cancelled when the battle ends, to stop waiting for events.</summary>
    private readonly CancellationTokenSource _end = new();

    /// <param name="events">The events of the dungeon; null if it has none.</param>
    public BattleEventsService(int dungeonID, BattleEvent? events)
    {
        this.dungeonID = dungeonID;
        if (events == null)
        {
            return;
        }
        foreach (var scriptedEvent in events.TriggerEvents.Values)
        {
            RunEvent(scriptedEvent).Forget();
        }
    }

    public void Dispose()
    {
        if (_end.IsCancellationRequested)
        {
            throw new ObjectDisposedException(null, "BattleEventsService已经被销毁。"); // "The service has already been destroyed."
        }
        _end.Cancel();
        _end.Dispose();
    }

    /// <summary>Waits until any trigger with the condition 0 has happened, or all triggers with the condition 1. Then publishes the event.</summary>
    private async Task RunEvent(TriggerEvent scriptedEvent)
    {
        var sufficientTriggers = scriptedEvent.Triggers.Values.Where(static trigger => trigger.Condition == 0).Select(CheckTrigger).ToList();
        var requiredTriggers = scriptedEvent.Triggers.Values.Where(static trigger => trigger.Condition == 1).Select(CheckTrigger).ToList();
        // Each of these tasks returns the ids of the entities that have triggered the event.
        var alternatives = sufficientTriggers.Select(static async trigger => new[] { await trigger }).ToList();
        if (requiredTriggers.Count > 0)
        {
            alternatives.Add(Task.WhenAll(requiredTriggers));
        }
        if (alternatives.Count == 0)
        {
            return;
        }
        var markIds = await await Task.WhenAny(alternatives);
        for (var i = 0; i < scriptedEvent.TriggerCnt; i++)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.BattleBevEvent { dungeonID = dungeonID, EventID = scriptedEvent.EventID, MarkID = markIds });
        }
    }

    /// <summary>Waits until a trigger has happened. Returns the id of the trigger's entity; 0 for none. Unknown triggers count as happened.</summary>
    private Task<int> CheckTrigger(Trigger trigger) => trigger.Name switch
    {
        "Born" => CheckTrigger_Born(ReadNumber(trigger, "TableID")),
        "Died" => CheckTrigger_Died(ReadNumber(trigger, "TableID")),
        "Energy" => CheckTrigger_Energy(ReadNumber(trigger, "TableID"), ReadNumber(trigger, "Energy")),
        _ => Task.FromResult(0),
    };

    private Task<int> CheckTrigger_Born(int tableId) => MessageBroker.Default.Receive<BattleMessageEnum.OnEntityCreated>()
        .Where(entity => entity.tableID == tableId).Select(static entity => entity.markID).FirstAsync(_end.Token);

    private Task<int> CheckTrigger_Died(int tableId) => MessageBroker.Default.Receive<BattleMessageEnum.OnEntityDead>()
        .Where(entity => entity.tableID == tableId).Select(static entity => entity.markID).FirstAsync(_end.Token);

    private async Task<int> CheckTrigger_Energy(int tableId, int energy)
    {
        var markId = await CheckTrigger_Born(tableId);
        var entity = Sys_DataMgr.Get_Entity(markId, E_Entity.eNull); // eNull: of any kind
        if (!entity.IsAlive)
        {
            return 0;
        }
        await Tasks.Until(() => entity.Get<Comp_Attribute>()?.CurEnergy > energy, _end.Token);
        return markId;
    }

    private static int ReadNumber(Trigger trigger, string name) => trigger.Refs[name].Value.ToInt(0);
}
