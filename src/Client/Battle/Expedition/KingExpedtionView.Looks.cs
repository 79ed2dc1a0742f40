using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <content>The part for the look of a chapter: its sky, its season, and the paths between its islands.</content>
public sealed partial class KingExpedtionView
{
    private static readonly PropertyId _color = "_TeamColor";
    private static readonly PropertyId _skyTop = "_Top";
    private static readonly PropertyId _skyBottom = "_Bottom";

    /// <summary>The looks of the chapters, in order. After the last look, the first one is used again.</summary>
    private static readonly ChapterLook[] _looks =
    [
        new(Light.Sun, "#8FC461", "#8FEBE4", "#6FC4E6", "#156FB2", "#3E8E4A", "#57A84F", "#E5A23B"), // summer
        new(new(1.25f, 0.86f, 0.55f), "#CDB760", "#A6E4D8", "#9CCBD0", "#2C7C9C", "#E5A23B", "#D9772E", "#C9543F"), // autumn
        new(new(0.82f, 0.92f, 1.1f), "#D0DDE8", "#C6F0F4", "#B4DDF0", "#3E8ABF", "#D6E3EC", "#BFD6E6", "#4B8A7A"), // snow
        new(new(1.05f, 0.9f, 0.92f), "#9AD47C", "#A4F0E6", "#8EDCE4", "#2386BE", "#F2A9C4", "#F7CBDA", "#5DB265"), // blossom
        new(new(1.3f, 0.72f, 0.5f), "#9A7263", "#F4A98C", "#E58A6A", "#6A3550", "#7A3B3B", "#96463B", "#E5A23B"), // embers
        new(new(0.5f, 0.52f, 0.95f), "#7FB3A4", "#8397E6", "#5A68BE", "#23265F", "#5C4FA0", "#4A6FB0", "#8FD0D8"), // night
    ];

    private Material? _chapterSky;

    /// <summary>The sky of the view before the expedition's map, which is restored when the map closes.</summary>
    private Material? _formerSky;

    private static Renderer? SkyRenderer => Camera.Main!.Transform.Find(CameraRig.Sky) is var sky && sky != null ? sky.Owner.GetComponent<Renderer>() : null;

    /// <summary>Colours the background like the sea. The background usually shows the sky, but here the camera looks down.</summary>
    private void ShowSky(ChapterLook look)
    {
        IslandGround.ShowSky(Camera.Main!, isShown: true);
        if (SkyRenderer is var sky && sky != null)
        {
            _formerSky = sky.SharedMaterial;
            _chapterSky = new Material(Shader.Find("Sky")!);
            _chapterSky.SetColor(_skyTop, look.SeaFar);
            _chapterSky.SetColor(_skyBottom, look.SeaNear);
            sky.SharedMaterial = _chapterSky;
        }
    }

    /// <summary>Restores the sky of the previous view, unless a battle has begun meanwhile and has set its own.</summary>
    private void HideSky()
    {
        if (SkyRenderer is var sky && sky != null && sky.SharedMaterial == _chapterSky)
        {
            sky.SharedMaterial = _formerSky;
        }
    }

    /// <summary>Colours the island of a stage. Neighbouring islands have different trees.</summary>
    private static void SetIslandColors(Transform island, int index, ChapterLook look)
    {
        SetPartColor(island.Find("Shore")!, look.Shallows);
        SetPartColor(island.Find("Land")!, look.Land);
        SetPartColor(island.Find("Trees")!, look.Trees[index % look.Trees.Length]);
        SetPartColor(island.Find("OtherTrees")!, look.Trees[(index + 1) % look.Trees.Length]);
    }

    private static void SetPartColor(Transform part, Color color)
    {
        var values = new PropertyBlock();
        values.SetColor(_color, color);
        part.Owner.GetComponentsInChildren<Renderer>().ForEach(renderer => renderer.SetPropertyBlock(values));
    }

    /// <summary>Adds the model of the hero who defends the stage.</summary>
    private static void AddDefender(Transform parent, int hero)
    {
        if (ResourcesMgr.GetInstance().GetHeroAssetInfo(hero) is { } asset)
        {
            ResourcesManager.Instance.Instantiate(asset, parent);
        }
    }

    /// <summary>Returns the position of a stage. The stages form a winding line from left to right.</summary>
    private static Vector3 PositionOf(int index, int count)
    {
        const float lineLength = 48;
        const float nearRowZ = -5;
        const float farRowZ = 4.4f;
        var share = count < 2 ? 0.5f : (float)index / (count - 1);
        var irregularity = 1.3f * MathF.Sin(index * 2.3f); // so that the stages don't form two straight rows
        return new Vector3((share - 0.5f) * lineLength, 0, (index % 2 == 0 ? nearRowZ : farRowZ) + irregularity);
    }

    /// <summary>Adds the path between two stages: a bridge, or a row of buoys.</summary>
    /// <param name="size">Size of the second stage's island; 1 for the usual size.</param>
    /// <param name="isOpen">Whether the player has won the first of the two stages. If so, there is a bridge.</param>
    private void AddPath(Vector3 from, Vector3 to, float size, bool isOpen)
    {
        const float plankLength = 1;
        const float buoyDistance = 1.7f;
        const float archHeight = 0.5f;
        var line = to - from;
        var length = line.Length() - _islandRadius - (_islandRadius * size);
        var pieceCount = Math.Max(1, (int)MathF.Ceiling(length / (isOpen ? plankLength : buoyDistance)));
        for (var i = 0; i < pieceCount; i++)
        {
            var share = (i + 0.5f) / pieceCount;
            var height = isOpen ? archHeight * MathF.Sin(share * MathF.PI) : 0;
            var piece = AddModel(_pathPieceModel, from + (Vector3.Normalize(line) * (_islandRadius + (share * length))) + new Vector3(0, height, 0));
            piece.LocalEulerAngles = new Vector3(0, MathF.Atan2(line.X, line.Z) * 180 / MathF.PI, 0);
            piece.Find(isOpen ? "Bridge" : "Buoy")!.Owner.SetActive(true);
        }
    }

    /// <summary>The colours of a chapter.</summary>
    /// <param name="SeaFar">The sea's colour at the upper edge of the picture.</param>
    /// <param name="SeaNear">The sea's colour at the lower edge.</param>
    /// <param name="Trees">The colours of the trees. Each island has two of them.</param>
    private sealed record ChapterLook(Color Sun, Color Land, Color Shallows, Color SeaFar, Color SeaNear, Color[] Trees)
    {
        public ChapterLook(Color sun, string land, string shallows, string seaFar, string seaNear, params string[] trees)
            : this(sun, Color.Parse(land), Color.Parse(shallows), Color.Parse(seaFar), Color.Parse(seaNear), Array.ConvertAll(trees, Color.Parse))
        {
        }
    }
}
