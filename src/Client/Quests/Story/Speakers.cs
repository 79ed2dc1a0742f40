namespace Vantor.UI.Dialogue;

/// <summary>The figures in a conversation, and the plate with the speaker's name.</summary>
public sealed class Speakers : SkinPart
{
    // Numbers of the speakers who have a figure, from the table's column Icon.
    private const int _bramble = 2001;
    private const int _fern = 2002;

    /// <summary>Scale of the figures: canvas units for a unit of the world.</summary>
    private const float _size = 182;
    private const float _slideSeconds = 0.45f;
    private const float _slideDistance = 420;

    /// <summary>Colour of the figures that are listening, a little darker than that of the speaker.</summary>
    private static readonly Color _listenerColor = new(0.93f, 0.93f, 0.98f);

    private readonly Dictionary<int, SceneObject> _figures = [];
    private RectTransform _plate = null!;
    private Vector2 _leftPlatePosition;

    /// <summary>Replaces the figures by those of the speakers in the given lines.</summary>
    public void SetSpeakers(IEnumerable<DialogueInfo> lines)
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

    /// <summary>Animates the speaker, and moves the plate with the name to the speaker's side.</summary>
    public void SetCurrentSpeaker(int speaker)
    {
        foreach (var (id, figure) in _figures)
        {
            SetTalking(figure, id == speaker);
        }
        var isRight = _figures.TryGetValue(speaker, out var speakerFigure) && speakerFigure.Transform.Parent == Controls.Get("GO_Right").Transform;
        var panel = (RectTransform)_plate.Parent!;
        _plate.AnchoredPosition = isRight ? new Vector2(panel.Size.X - _leftPlatePosition.X - _plate.Size.X, _leftPlatePosition.Y) : _leftPlatePosition;
        Controls.Get("GO_Portrait").SetActive(speakerFigure == null);
        if (speakerFigure == null)
        {
            Controls.Get<Image>("NpcImage").Sprite = UIResourcesMgr.GetInstance().GetNpcIcon(speaker);
        }
    }

    /// <summary>Lets all figures laugh at a joke, or the speaker wonder.</summary>
    public void PlayGestures(DialogueInfo line)
    {
        const int joke = 2;
        const int wonder = 3;
        foreach (var (id, figure) in _figures)
        {
            if (line.Type == joke)
            {
                figure.GetComponent<Animator>()!.SetTrigger("laugh");
            }
            else if (line.Type == wonder && id == line.Icon)
            {
                figure.GetComponent<Animator>()!.SetTrigger("wonder");
            }
        }
    }

    protected override void Created()
    {
        _plate = (RectTransform)Controls.Get("GO_Name").Transform;
        _leftPlatePosition = _plate.AnchoredPosition;
    }

    private void Add(int speaker)
    {
        var story = ABResourcesFolder.GetInstance().story;
        switch (speaker)
        {
            case _bramble:
                Add(speaker, story.Bramble_prefab, "GO_Left", new Vector3(225, 14, 0), facing: 150, from: -_slideDistance);
                break;
            case _fern:
                Add(speaker, story.Fern_prefab, "GO_Right", new Vector3(-215, 14, 0), facing: 208, from: _slideDistance);
                break;
        }
    }

    /// <param name="facing">Turn of the figure in degrees.</param>
    /// <param name="from">Offset from which the figure slides in.</param>
    private void Add(int speaker, AssetInfo asset, string side, Vector3 position, float facing, float from)
    {
        var figure = ResourcesManager.Instance.Instantiate(asset, Controls.Get(side).Transform)!;
        figure.SetLayerRecursively(Owner.Layer);
        var transform = figure.Transform;
        transform.LocalPosition = position + new Vector3(from, 0, 0);
        transform.LocalScale = new Vector3(_size);
        transform.LocalEulerAngles = new Vector3(4, facing, 0);
        transform.TweenLocalPosition(position, _slideSeconds).SetEase(Ease.OutBack);
        _figures.Add(speaker, figure);
    }

    private static void SetTalking(SceneObject figure, bool isTalking)
    {
        figure.GetComponent<Animator>()!.SetBool("talking", isTalking);
        var tint = new PropertyBlock();
        tint.SetColor("_Color", isTalking ? Color.White : _listenerColor);
        foreach (var renderer in figure.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(tint);
        }
    }
}
