using Vantor.Sys.SysMessage;

namespace Vantor.Benchmarks;

/// <summary>Measures how long the client's message bus takes to call handlers.</summary>
internal static class Bus
{
    private const int _messages = 10_000;
    private const int _handlers = 3;

    public static void Run()
    {
        var bus = SysMessageMgr.GetInstance();
        var sum = 0L;
        for (var i = 0; i < _handlers; i++)
        {
            var weight = i; // makes the three handlers different, so that the bus keeps all of them
            // Every handler has to return a bool, which the bus ignores.
            bus.RegiesterMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, (_, result, _) => (sum += result * weight) > 0);
        }
        Measure.Report($"{_messages:N0} messages posted to {_handlers} handlers", goal: null, () =>
        {
            for (var i = 0; i < _messages; i++)
            {
                bus.PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
            }
            bus.DeliverPosted();
        });
        Measure.Report($"{_messages:N0} messages sent to {_handlers} handlers", goal: null, () =>
        {
            for (var i = 0; i < _messages; i++)
            {
                bus.SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
            }
        });
    }
}
