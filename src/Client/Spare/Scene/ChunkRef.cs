using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>Marks a place in the surroundings of a map. What belongs there exists while one of its chunks is in sight.</summary>
public sealed class ChunkRef : Component
{
    private const float _artScale = 33.33f;

    /// <summary>Bit n for the nth chunk, while it is in sight.</summary>
    private long flag;
    private LayerLogic? m_layerlogic;
    private SceneObject? cache_go;

    /// <summary>64 at most.</summary>
    public Vector2Int[] chunks = [];

    /// <summary>Whose chunks they are.</summary>
    public ELayer layer;

    /// <summary>Among the things of the world map.</summary>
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
            ResourcesManager.Instance.InstantiateAsync(asset, (made, _) => Show(made), null);
        }
        if (flag == 0)
        {
            ResourcesManager.Instance.Destroy(cache_go);
            cache_go = null;
        }
    }

    private void SetFlagValue(int index, bool active) => flag = active ? flag | (1L << index) : flag & ~(1L << index);

    /// <summary>It may come too late, or twice.</summary>
    private void Show(SceneObject? made)
    {
        if (made == null || flag == 0 || cache_go != null)
        {
            ResourcesManager.Instance.Destroy(made);
            return;
        }
        cache_go = made;
        made.Transform.SetParent(Transform.Parent!.Parent!.Parent, keepWorld: false);
        made.Transform.Position = Transform.Position;
        made.Transform.Rotation = Transform.Rotation;
        made.Transform.LocalScale = new Vector3(_artScale);
    }
}
