using System.Collections;
using Vantor.Game.GameResources;
using Vantor.Game.WorldMap;
using Vantor.Render;
using Vantor.Sys.Building;

namespace Vantor.UI.Skin;

/// <summary>Shows a look of the island in the object's raw image. The island sails, and attacks another one.</summary>
public sealed class SkinPreview : Component
{
    /// <summary>Scale of the previewed scene.</summary>
    private const float _size = 30;
    private const float _flightSeconds = 1.1f;
    private const float _pauseSeconds = 1.4f;

    /// <summary>Position of the previewed scene, out of sight of all other cameras.</summary>
    private static readonly Vector3 _origin = new(0, 0, -9000);

    private readonly List<SceneObject> _models = [];
    private SceneObject _world = null!;

    /// <summary>The effect of the trail behind the island.</summary>
    private GameEffect? _trail;

    /// <summary>The effect of the attack that is flying now; null between two attacks.</summary>
    private GameEffect? _attackEffect;

    /// <summary>Id of the effect for the look's attack; 0 for none.</summary>
    private int _attackEffectId;

    public void LoadPreview(IslandSkinInfo skin)
    {
        FreePreview();
        var (islandModel, coreModel) = HomeView.GetModels(BuildingSys.GetInstance().GetCenterBuildingData()?.Level ?? 0, skin);
        foreach (var island in new[] { "Skins", "Skins2" }) // the island that attacks, and its target
        {
            AddModel(islandModel, $"{island}/island");
            AddModel(coreModel, $"{island}/building");
        }
        _trail = skin.TailSkin == 0 ? null : GameEffectMgr.Instance.PlayEffect(skin.TailSkin, Find("Skins/tail"), default, Vector3.One, delay: 0);
        _attackEffectId = skin.AttackSkin;
    }

    protected override void Created()
    {
        _world = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.SkinReviewBG.SkinReviewBG_prefab)!;
        (_world.Transform.Position, _world.Transform.LocalScale) = (_origin, new Vector3(_size));
        var camera = _world.GetComponentInChildren<Camera>()!;
        CameraPicture.Show(camera, GetComponent<RawImage>()!);
        (camera.BackgroundColor, camera.BackgroundBottom) = (Color.Parse("#86CEF0"), Color.Parse("#3F8ECB"));
        StartRoutine(PlayAttacks());
    }

    protected override void Destroyed()
    {
        FreePreview();
        Destroy(_world);
    }

    private Transform Find(string name) => _world.Transform.Find(name)!;

    private void AddModel(int model, string parentName)
    {
        if (ResourcesMgr.GetInstance().GetWorldMapAssetInfo(model) is { } asset)
        {
            var added = ResourcesManager.Instance.Instantiate(asset, Find(parentName))!;
            (added.Transform.LocalPosition, added.Transform.LocalRotation) = (default, Quaternion.Identity);
            _models.Add(added);
        }
    }

    private void FreePreview()
    {
        _models.ForEach(static model => ResourcesManager.Instance.Destroy(model));
        _models.Clear();
        GameEffectMgr.Instance.StopEffect(_trail);
        EndAttack();
        _attackEffectId = 0;
    }

    private void EndAttack()
    {
        GameEffectMgr.Instance.StopEffect(_attackEffect);
        _attackEffect = null;
    }

    /// <summary>Plays the attack again and again. It flies from one island to the other.</summary>
    private IEnumerator PlayAttacks()
    {
        while (true)
        {
            yield return Wait.Seconds(_pauseSeconds);
            _attackEffect = _attackEffectId == 0
                ? null
                : GameEffectMgr.Instance.PlayEffect(_attackEffectId, Find("From"), default, new Vector3(0.15f), delay: 0);
            for (var progress = 0f; progress < 1 && _attackEffect?.inst is var missile && missile != null; progress += Time.Delta / _flightSeconds)
            {
                var height = new Vector3(0, 4 * progress * (1 - progress) * _size, 0);
                missile.Transform.Position = Vector3.Lerp(Find("From").Position, Find("Skins2/skinFx").Position, progress) + height;
                yield return null;
            }
            EndAttack();
        }
    }
}
