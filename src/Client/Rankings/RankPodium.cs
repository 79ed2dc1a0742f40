using Vantor.Game.GameResources;
using Vantor.Render;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Rank;

/// <summary>The podium with the figures and names of the first three in a ranking.</summary>
public sealed class RankPodium : SkinPart
{
    private static readonly string[] _placeNames = ["GO_Top1", "GO_Top2", "GO_Top3"];

    private readonly ulong[] _players = new ulong[_placeNames.Length];
    private readonly List<SceneObject> _figures = [];
    private Transform _steps = null!;

    /// <summary>The number of places on the podium.</summary>
    public static int Places => _placeNames.Length;

    /// <summary>What the podium shows for one of the first three ranks.</summary>
    /// <param name="Detail">Text below the name.</param>
    /// <param name="Value">The value that decides the rank, as text, such as the points.</param>
    /// <param name="Player">Id of the player; 0 without a player card, as for guilds.</param>
    /// <param name="Hero">Id of the hero who stands for the player; 0 for a guild, which is shown as a castle; below 0 if nobody has this rank.</param>
    /// <param name="Mark">A badge or a flag, if the skin shows one.</param>
    public readonly record struct Place(string Name, string Detail, string Value, ulong Player = 0, int Hero = 0, Sprite? Mark = null);

    /// <param name="podium">The element for the podium, which is made visible.</param>
    public static void Show(SceneObject podium, IEnumerable<Place> places)
    {
        podium.SetActive(true);
        podium.GetOrAddComponent<RankPodium>().Show(places);
    }

    /// <summary>Shows the podium, with a placeholder on each empty place.</summary>
    /// <param name="detail">Text below the placeholder.</param>
    public static void Show(SceneObject podium, IEnumerable<Place> places, string detail) =>
        Show(podium, places.Concat(Enumerable.Repeat(new Place(RankRow.Placeholder, detail, "0", Hero: -1), Places)));

    private void Show(IEnumerable<Place> places)
    {
        _figures.ForEach(HeroLook.RemoveModel);
        _figures.Clear();
        var shown = 0;
        foreach (var place in places.Take(Places))
        {
            Show(Controls.Get(_placeNames[shown]), place);
            _players[shown] = place.Player;
            AddFigure(place, _steps.Find($"Place{shown + 1}")!);
            shown++;
        }
        for (var index = 0; index < Places; index++)
        {
            Controls.Get(_placeNames[index]).SetActive(index < shown);
        }
    }

    protected override void Created()
    {
        const float size = 39;
        const float height = 150;
        var figureArea = (RectTransform)Controls.Get("GO_Figure").Transform;
        _steps = Add(ABResourcesFolder.GetInstance().arena.Podium_prefab, figureArea).Transform;
        _steps.LocalPosition = new Vector3(figureArea.Rect.Center.X, figureArea.Rect.Min.Y + height, 0);
        _steps.LocalEulerAngles = new Vector3(-10, 0, 0); // so that the player looks slightly down on the podium
        _steps.LocalScale = new Vector3(size);
        for (var i = 0; i < Places; i++)
        {
            var index = i;
            Controls.OnClick(_placeNames[index], () => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_players[index], ModuleType.Common));
        }
    }

    private static void Show(SceneObject element, Place place)
    {
        var controls = element.GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Name").Text = Label.Escape(place.Name);
        controls.Get<Label>("Text_Lv").Text = place.Detail;
        controls.Get<Label>("Text_Value").Text = place.Value;
        if (place.Mark != null)
        {
            controls.Get<Image>("Image_Mark").Sprite = place.Mark;
        }
    }

    private void AddFigure(Place place, Transform step)
    {
        const float size = 1.15f;
        if (place.Hero < 0)
        {
            return;
        }
        if (place is { Player: 0, Hero: 0 })
        {
            _figures.Add(Add(ABResourcesFolder.GetInstance().arena.GuildCastle_prefab, step));
        }
        else if (ResourcesMgr.GetInstance().GetHeroAssetInfo(place.Hero) is { } asset && HeroLook.Put(asset, step, yaw: 180, size) is var figure && figure != null)
        {
            _figures.Add(figure);
        }
    }

    private SceneObject Add(AssetInfo asset, Transform parent)
    {
        var model = ResourcesManager.Instance.Instantiate(asset, parent)!;
        model.SetLayerRecursively(Owner.Layer);
        return model;
    }
}
