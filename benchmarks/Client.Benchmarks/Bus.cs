using BenchmarkDotNet.Attributes;
using Vantor.Sys.SysMessage;

namespace Vantor.Benchmarks;

/// <summary>Measures messages on the local bus with three listening panels.</summary>
[ShortRunJob, MemoryDiagnoser]
public class Bus
{
    private const int _messageCount = 1000;
    private const int _panelCount = 3;

    private readonly SysMessageMgr _bus = SysMessageMgr.GetInstance();
    private long _sum;

    [GlobalSetup]
    public void Listen()
    {
        for (var i = 0; i < _panelCount; i++)
        {
            var weight = i; // makes the three handlers different, so that the bus keeps all of them
            // Every handler has to return a bool, which the bus ignores.
            _bus.RegiesterMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, (_, result, _) => (_sum += result * weight) > 0);
        }
    }

    [Benchmark(OperationsPerInvoke = _messageCount * _panelCount)]
    public long PostAndDeliver()
    {
        for (var i = 0; i < _messageCount; i++)
        {
            _bus.PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        _bus.DeliverPosted();
        return _sum;
    }

    [Benchmark(OperationsPerInvoke = _messageCount * _panelCount)]
    public long Send()
    {
        for (var i = 0; i < _messageCount; i++)
        {
            _bus.SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        return _sum;
    }
}
