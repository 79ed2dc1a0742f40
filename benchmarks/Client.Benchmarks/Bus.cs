using BenchmarkDotNet.Attributes;
using Vantor.Sys.SysMessage;

namespace Vantor.Benchmarks;

/// <summary>Measures how long the client's message bus takes to call a handler. Each message reaches three handlers.</summary>
[ShortRunJob, MemoryDiagnoser]
public class Bus
{
    private const int _messageCount = 1000;
    private const int _handlerCount = 3;

    private readonly SysMessageMgr _bus = SysMessageMgr.GetInstance();
    private long _sum;

    [GlobalSetup]
    public void Listen()
    {
        for (var i = 0; i < _handlerCount; i++)
        {
            var weight = i; // makes the three handlers different, so that the bus keeps all of them
            // Every handler has to return a bool, which the bus ignores.
            _bus.RegiesterMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, (_, result, _) => (_sum += result * weight) > 0);
        }
    }

    [Benchmark(OperationsPerInvoke = _messageCount * _handlerCount)]
    public long PostAndDeliver()
    {
        for (var i = 0; i < _messageCount; i++)
        {
            _bus.PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        _bus.DeliverPosted();
        return _sum;
    }

    [Benchmark(OperationsPerInvoke = _messageCount * _handlerCount)]
    public long Send()
    {
        for (var i = 0; i < _messageCount; i++)
        {
            _bus.SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, i, null);
        }
        return _sum;
    }
}
