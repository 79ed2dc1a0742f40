using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Marks a place in the scenery around a world map. The map is divided into squares, called chunks. The place's object exists only while one of the
/// place's chunks is visible.
/// </summary>
[ForContent]
public sealed class ChunkRef : Component
{
    /// <summary>Scale of all models in the scenery.</summary>
    private const float _artScale = 33.33f;

    /// <summary>Bit n is set while <c>chunks[n]</c> is visible.</summary>
    private long flag;

    /// <summary>The map's layer with the chunks; null while there is no world map.</summary>
    private LayerLogic? m_layerlogic;

    /// <summary>The object of the place; null while it is out of sight or being loaded.</summary>
    private SceneObject? cache_go;

    /// <summary>Column and row of each chunk that belongs to this place, 64 at most.</summary>
    public Vector2[] chunks = [];

    /// <summary>The map layer to which the chunks belong.</summary>
    public ELayer layer;

    /// <summary>Number of the place's object among the models of the world map.</summary>
    public int asset_id;

    protected override void Activated()
    {
        var map = WorldMapSystem.Instance.currentMap;
        m_layerlogic = map == null ? null : map.logic.GetLayer(layer);
        if (m_layerlogic != null)
        {
            m_layerlogic.onChunkStateChange += OnChunkStateChange;
        }
    }

    protected override void Deactivated()
    {
        flag = 0;
        if (m_layerlogic != null)
        {
            m_layerlogic.onChunkStateChange -= OnChunkStateChange;
        }
    }

    /// <summary>Creates the object when the first of its chunks becomes visible, and destroys it when the last one is hidden.</summary>
    private void OnChunkStateChange(Vector2Int chunk, bool active)
    {
        var index = Array.IndexOf(chunks, chunk);
        if (index < 0)
        {
            return;
        }
        var wasSeen = flag != 0;
        SetFlagValue(index, active);
        if (!wasSeen && active && ResourcesMgr.GetInstance().GetWorldMapAssetInfo(asset_id) is { } asset)
        {
            ResourcesManager.Instance.InstantiateAsync(asset, (loaded, _) => Show(loaded), null);
        }
        if (flag == 0)
        {
            ResourcesManager.Instance.Destroy(cache_go);
            cache_go = null;
        }
    }

    private void SetFlagValue(int index, bool active) => flag = active ? flag | (1L << index) : flag & ~(1L << index);

    /// <summary>Takes over the loaded object. Destroys it if the place is out of sight by now, or already has its object.</summary>
    private void Show(SceneObject? loaded)
    {
        if (loaded == null || flag == 0 || cache_go != null)
        {
            ResourcesManager.Instance.Destroy(loaded);
            return;
        }
        cache_go = loaded;
        loaded.Transform.SetParent(Transform.Parent!.Parent!.Parent, keepWorld: false);
        loaded.Transform.Position = Transform.Position;
        loaded.Transform.Rotation = Transform.Rotation;
        loaded.Transform.LocalScale = new Vector3(_artScale);
    }
}
