namespace Vantor.UI.Dialogue;

/// <summary>The figures in a conversation, and the plate with the speaker's name. Speakers without a figure have a portrait.</summary>
public sealed class Speakers : SkinPart
{
    /// <summary>Scale of the figures: interface units for a unit of the world.</summary>
    private const float _size = 182;
    private const float _entrance = 0.45f;
    private const float _outside = 420;

    /// <summary>Color of the figures that are listening, a little darker than that of the speaker.</summary>
    private static readonly Color _listening = new(0.93f, 0.93f, 0.98f);

    private readonly Dictionary<int, SceneObject> _figures = [];
    private RectTransform _plate = null!;
    private Vector2 _left;

    /// <summary>Replaces the figures by those of the speakers in the given lines. The new figures slide in from the sides.</summary>
    public void Gather(IEnumerable<DialogueInfo> lines)
    {
        foreach (var figure in _figures.Values)
        {
            Destroy(figure);
        }
        _figures.Clear();
        foreach (var speaker in lines.Select(static line => line.Icon).Distinct())
        {
            Add(speaker);
        }
    }

    public void LetTalk(int speaker)
    {
        foreach (var (who, figure) in _figures)
        {
            SetTalking(figure, who == speaker);
        }
        var isRight = _figures.TryGetValue(speaker, out var own) && own.Transform.Parent == Controls.Get("GO_Right").Transform;
        var paper = (RectTransform)_plate.Parent!;
        _plate.AnchoredPosition = isRight ? new Vector2(paper.Size.X - _left.X - _plate.Size.X, _left.Y) : _left;
        Controls.Get("GO_Portrait").SetActive(own == null);
        if (own == null)
        {
            Controls.Get<Image>("NpcImage").Sprite = UIResourcesMgr.GetInstance().GetNpcIcon(speaker);
        }
    }

    protected override void Created()
    {
        _plate = (RectTransform)Controls.Get("GO_Name").Transform;
        _left = _plate.AnchoredPosition;
    }

    private void Add(int speaker)
    {
        var story = ABResourcesFolder.GetInstance().story;
        switch (speaker)
        {
            case 2001:
                Add(speaker, story.Bramble_prefab, "GO_Left", new Vector3(225, 14, 0), 150, -_outside);
                break;
            case 2002:
                Add(speaker, story.Fern_prefab, "GO_Right", new Vector3(-215, 14, 0), 208, _outside);
                break;
        }
    }

    /// <param name="from">Offset from which the figure slides in.</param>
    private void Add(int speaker, AssetInfo asset, string side, Vector3 place, float facing, float from)
    {
        var figure = ResourcesManager.Instance.Instantiate(asset, Controls.Get(side).Transform, false)!;
        figure.SetLayerRecursively(Owner.Layer);
        var at = figure.Transform;
        at.LocalPosition = place + new Vector3(from, 0, 0);
        at.LocalScale = new Vector3(_size);
        at.LocalEulerAngles = new Vector3(4, facing, 0);
        at.TweenLocalPosition(place, _entrance).SetEase(Ease.OutBack);
        _figures.Add(speaker, figure);
    }

    private static void SetTalking(SceneObject figure, bool isTalking)
    {
        figure.GetComponent<Animator>()!.SetBool("talking", isTalking);
        var light = new PropertyBlock();
        light.SetColor("_Color", isTalking ? Color.White : _listening);
        foreach (var renderer in figure.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(light);
        }
    }
}
