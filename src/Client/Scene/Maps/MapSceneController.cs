using System.Collections;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>
/// Opens and closes the map of a special place, such as the borderland. The map is kept until the player leaves the place for good, so that the player can
/// return from a battle at once.
/// </summary>
/// <typeparam name="T">The derived class itself.</typeparam>
/// <typeparam name="M">The map.</typeparam>
public abstract class MapSceneController<T, M> : Sys_Singleton<T> where T : class, new() where M : MapBase, new()
{
    private const string _bundle = "data_worldmap.vantor_ab";

    private readonly CoveredWork _loading;

    protected MapSceneController(E_ViewStatus view) => _loading = new CoveredWork(view);

    /// <summary>The system of the place, which also keeps the loaded map.</summary>
    protected abstract IMapSys<M> Sys { get; }

    /// <summary>Tells the server that the player has left. Null if the player can return to the place from the island.</summary>
    protected virtual Action? RequestLeaving => null;

    /// <summary>Enters the map. If it has to be loaded first, clouds cover the screen until then.</summary>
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
        _loading.StartCovered(OnReceiveEnterResp); // loads the map
    }

    /// <summary>
    /// Closes the map. If the next view is the island, the player leaves the place for good and the server is told, unless <see cref="RequestLeaving"/> is null.
    /// </summary>
    public void CloseScene(E_ViewStatus next)
    {
        // hasSelfUser: the server has put the player's island on the map, even if the map isn't loaded yet.
        if (next == E_ViewStatus.HOME && RequestLeaving is { } tellServer && (Sys.map != null || Sys.hasSelfUser))
        {
            tellServer();
            LeaveScene();
            return;
        }
        CloseScene();
    }

    /// <summary>Closes the map, but keeps it for the player's return.</summary>
    public virtual void CloseScene()
    {
        WorldMapSystem.Log("{0} CloseScene", typeof(T).Name);
        _loading.Cancel();
        if (Sys.map != null)
        {
            Sys.map.Exit(next: E_ViewStatus.eNONE); // the next view makes no difference here
        }
    }

    /// <summary>Frees the map, because the player has left the place for good.</summary>
    public virtual void LeaveScene()
    {
        _loading.Cancel();
        if (Sys.map != null)
        {
            Sys.map.Exit(next: E_ViewStatus.eNONE); // the next view makes no difference here
            Sys.map.Free();
            Sys.SetMap(null);
        }
    }

    protected abstract string MapFile { get; }

    /// <summary>Number that the log shows if the map file is missing.</summary>
    protected virtual int MissingFileError => 1;

    /// <summary>Called when the map has been loaded, before the player enters it.</summary>
    protected virtual void OnMapCreated(M map, WorldMapData data)
    {
    }

    /// <summary>Loads and enters the map, as soon as the server has moved the player there. Despite its name, not the handler of a message.</summary>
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
        OnMapCreated(map, data);
        map.Enter();
        WorldMapSystem.Log("{0} {1}", typeof(T).Name, MapFile);
    }

    private IEnumerator LoadMapData(WorldMapData data)
    {
        var file = new AssetInfo(_bundle, MapFile);
        var asset = ResourcesManager.Instance.Load(file);
        yield return null;
        if (ReadMapFile(asset, data) is { } error)
        {
            throw new InvalidDataException($"Error: Load Failed {error} ({file.AssetName})");
        }
    }

    /// <summary>Reads the map from its file. Returns an error number, or null if there was no error.</summary>
    private int? ReadMapFile(EngineObject? asset, WorldMapData data)
    {
        const int notTextFile = 2;
        const int notMap = 3;
        if (asset == null)
        {
            return MissingFileError;
        }
        if (asset is not TextAsset text)
        {
            return notTextFile;
        }
        return data.ReadData(new BinaryReader(new MemoryStream(text.Bytes))) ? null : notMap;
    }
}
