using System.Collections;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>
/// The map of a special place. The first visit loads it behind clouds; it then stays, so that the player returns to it from a
/// battle at once, until he leaves the place for good.
/// </summary>
public abstract class MapSceneController<T, M> : Sys_Singleton<T> where T : class, new() where M : MapBase, new()
{
    private const string _bundle = "data_worldmap.vantor_ab";

    private readonly CoveredWork _loading;

    protected MapSceneController(E_ViewStatus view) => _loading = new CoveredWork(view);

    protected abstract IMapSys<M> Sys { get; }

    /// <summary>Tells the server that the player has gone. Null where he can come back from home.</summary>
    protected virtual Action? AskToLeave => null;

    public void OpenScene()
    {
        WorldMapSystem.Log("{0} OpenScene", typeof(T).Name);
        var map = Sys.map;
        if (map != null)
        {
            WorldMapSystem.Instance.SetCurrentMap(map);
            map.Enter();
            return;
        }
        _loading.StartCovered(OnReceiveEnterResp);
    }

    /// <summary>Another view follows. Who goes home by himself has left the place, and the server hears of it.</summary>
    public void CloseScene(E_ViewStatus next)
    {
        if (next == E_ViewStatus.HOME && AskToLeave is { } ask && (Sys.map != null || Sys.hasSelfUser))
        {
            ask();
            LeaveScene();
            return;
        }
        CloseScene();
    }

    /// <summary>The map stays.</summary>
    public virtual void CloseScene()
    {
        WorldMapSystem.Log("{0} CloseScene", typeof(T).Name);
        _loading.Cancel();
        if (Sys.map != null)
        {
            Sys.map.Exit(E_ViewStatus.eNONE);
        }
    }

    /// <summary>The player has left the place: its map is freed.</summary>
    public virtual void LeaveScene()
    {
        _loading.Cancel();
        if (Sys.map != null)
        {
            Sys.map.Exit(E_ViewStatus.eNONE);
            Sys.map.Free();
            Sys.SetMap(null);
        }
    }

    /// <summary>The file of the map.</summary>
    protected abstract string MapFile { get; }

    /// <summary>The number of the failure when there is no such file.</summary>
    protected virtual int MissingFile => 1;

    protected virtual void OnMapMade(M map, WorldMapData data)
    {
    }

    /// <summary>Begins when the server has put the player there.</summary>
    private IEnumerator OnReceiveEnterResp()
    {
        while (!Sys.hasSelfUser)
        {
            yield return null;
        }
        var data = new WorldMapData();
        yield return LoadMapData(data);
        var map = MapBase.Create<M>();
        Sys.SetMap(map);
        WorldMapSystem.Instance.SetCurrentMap(map);
        map.Init(data);
        OnMapMade(map, data);
        map.Enter();
        WorldMapSystem.Log("{0} {1}", typeof(T).Name, MapFile);
    }

    private IEnumerator LoadMapData(WorldMapData data)
    {
        var file = new AssetInfo(_bundle, MapFile);
        var asset = ResourcesManager.Instance.Load(file);
        yield return null;
        int? failure = asset == null ? MissingFile : asset is not TextAsset text ? 2 : data.ReadData(new BinaryReader(new MemoryStream(text.Bytes))) ? null : 3;
        if (failure != null) // missing, no text, no map
        {
            throw new InvalidDataException($"Error: Load Failed {failure} ({file.AssetName})");
        }
    }
}
