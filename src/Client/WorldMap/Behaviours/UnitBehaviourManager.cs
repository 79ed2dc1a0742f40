using GameUtils;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.Game.WorldMap;

/// <summary>How all units behave, read when the first behaviour is asked for.</summary>
public sealed class UnitBehaviourManager : Singleton<UnitBehaviourManager>
{
    private readonly HashSet<int> _missing = [];
    private GraphInterpreter? _graphInterpreter;

    private UnitBehaviourManager()
    {
    }

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(ABResourcesFolder.GetInstance().data.WorldMap.UnitBevs_Common_txt) is TextAsset file)
        {
            Init(UnitBevFile.Read(file.Bytes));
        }
    }

    /// <summary>In place of the graphs before.</summary>
    public void Init(UnitBevFile file)
    {
        _graphInterpreter = new GraphInterpreter(file);
        _missing.Clear();
    }

    /// <summary>A new one, not running yet. Null when there is no such behaviour; the log says so once.</summary>
    public BehavioursChain? GetBevChain(int bevId)
    {
        var chain = _graphInterpreter?.GetChain(bevId);
        if (chain == null && _missing.Add(bevId))
        {
            Log.Error($"bevId:{bevId} 不存在");
        }
        return chain;
    }
}
