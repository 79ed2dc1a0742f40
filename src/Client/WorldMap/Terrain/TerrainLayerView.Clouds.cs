using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <content>The part for clouds that move with the wind. No map shows them yet: it would have to call <see cref="UpdateClouds"/> each frame.</content>
public sealed partial class TerrainLayerView
{
    private const float _cloudHeight = 1300;
    private const float _cloudScale = 33.33f;

    /// <summary>Seconds between two clouds.</summary>
    private const float spawnInterval = 120;

    /// <summary>Minimum lifetime of a cloud in seconds.</summary>
    private const float liftTime = 10;

    /// <summary>Ids of the clouds' models in NodeRes.json.</summary>
    private static readonly int[] cloudIds = [254, 255];

    /// <summary>Movement of a cloud per update.</summary>
    private static readonly Vector3 wind = new Vector3(-1, 0, -1) * 0.333f;

    private readonly List<CloudObj> alreadyCreatedClouds = [];

    /// <summary>Seconds since the last cloud appeared. Begins below 0, so that the first cloud takes twice as long.</summary>
    private float timer = -spawnInterval;

    /// <summary>Moves the clouds, adds a new one from time to time, and removes those that have left the view.</summary>
    public void UpdateClouds()
    {
        timer += Time.Delta;
        if (timer > spawnInterval)
        {
            timer = 0;
            SpawnCloud(logic.activeChunksBounds.High); // the corner from which the wind comes
        }
        for (var i = alreadyCreatedClouds.Count - 1; i >= 0; i--)
        {
            var (spawnTime, cloud) = alreadyCreatedClouds[i];
            cloud.Transform.LocalPosition += wind;
            if (Time.Now - spawnTime > liftTime && !logic.activeChunksBounds.Contains(logic.data.GetChunkPosByWorldPos(cloud.Transform.Position)))
            {
                ResourcesManager.Instance.Destroy(cloud);
                alreadyCreatedClouds.RemoveAt(i);
            }
        }
    }

    public void ClearClouds()
    {
        alreadyCreatedClouds.ForEach(static cloud => ResourcesManager.Instance.Destroy(cloud.go));
        alreadyCreatedClouds.Clear();
    }

    public override void OnExit()
    {
        base.OnExit();
        ClearClouds();
    }

    private void SpawnCloud(Vector2Int chunk)
    {
        var size = logic.data.chunkSize;
        var position = new Vector3((chunk.x + Random.Shared.NextSingle()) * size, _cloudHeight, (chunk.y + Random.Shared.NextSingle()) * size);
        var asset = ResourcesMgr.GetInstance().GetNodeInfo(Random.Shared.GetItems(cloudIds, 1)[0]);
        ResourcesManager.Instance.InstantiateAsyncSlowly(asset, (cloud, _) => OnCloudCreated(cloud, position), null);
    }

    private void OnCloudCreated(SceneObject? cloud, Vector3 position)
    {
        if (cloud == null || this == null || !Owner.ActiveInHierarchy)
        {
            ResourcesManager.Instance.Destroy(cloud);
            return;
        }
        cloud.Transform.SetParent(Transform, keepWorld: false);
        cloud.Transform.LocalPosition = position;
        cloud.Transform.LocalScale = new Vector3(_cloudScale);
        alreadyCreatedClouds.Add(new(Time.Now, cloud));
    }

    private readonly record struct CloudObj(double spawnTime, SceneObject go);
}
