using BenchmarkDotNet.Attributes;
using Vantor.Sys.SysMessage;

namespace Vantor.Benchmarks;

/// <summary>Measures messages on the local bus with three listening panels.</summary>
[ShortRunJob, MemoryDiagnoser]
public class Bus
{
    private const int _count = 1000;
    private const int _panels = 3;

    private readonly SysMessageMgr _bus = SysMessageMgr.GetInstance();
    private long _sum;

    [GlobalSetup]
    public void Listen()
    {
        for (var i = 0; i < _panels; i++)
        {
            var weight = i;
            _bus.RegiesterMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, (_, result, _) => (_sum += result * weight) > 0);
        }
    }

    [Benchmark(OperationsPerInvoke = _count * _panels)]
    public long PostAndDeliver()
    {
        for (var i = 0; i < _count; i++)
        {
            _bus.PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        _bus.DeliverPosted();
        return _sum;
    }

    [Benchmark(OperationsPerInvoke = _count * _panels)]
    public long Send()
    {
        for (var i = 0; i < _count; i++)
        {
            _bus.SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        return _sum;
    }
}
