using GameUtils;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.Game.WorldMap;

/// <summary>The behaviours of units on the world map, such as their shots and deaths.</summary>
public sealed class UnitBehaviourManager : Singleton<UnitBehaviourManager>
{
    /// <summary>Ids of behaviours that don't exist, but were asked for.</summary>
    private readonly HashSet<int> _missingIds = [];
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

    /// <summary>Replaces all behaviours with those of a file.</summary>
    public void Init(UnitBevFile file)
    {
        _graphInterpreter = new GraphInterpreter(file);
        _missingIds.Clear();
    }

    /// <summary>Creates a behaviour without starting it. Returns null if there is none with this id.</summary>
    public BehavioursChain? GetBevChain(int bevId)
    {
        var chain = _graphInterpreter?.GetChain(bevId);
        if (chain == null && _missingIds.Add(bevId))
        {
            Log.Error($"bevId:{bevId} 不存在"); // "There is no such behaviour."
        }
        return chain;
    }
}
