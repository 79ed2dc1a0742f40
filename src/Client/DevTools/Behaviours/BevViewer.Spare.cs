using System.Collections;
using Vantor.Battle;
using Vantor.Battle.Components.Events;
using Vantor.Controller.Loading;

namespace Vantor.DevTools.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BevViewer
{
    /// <summary>Removes an entity from the battle.</summary>
    /// <param name="bFps">Frame in which the removal begins. It ends in the frame <paramref name="eFps"/>.</param>
    public void DestroyEntity(int markId, int bFps, int eFps) =>
        BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(markId, bFps, eFps, new() { markID = markId }));

    /// <summary>Loads the design tables again, including all behaviours. The battle continues.</summary>
    /// <param name="loaded">Called when the tables are loaded.</param>
    public void Reload(Action? loaded)
    {
        BevListMgr.BevChains.Clear();
        BevListMgr.CommonBevChains.Clear();
        StartRoutine(ExecuteLoad());

        IEnumerator ExecuteLoad()
        {
            yield return Loading_GameData.LoadTables();
            loaded?.Invoke();
        }
    }
}
