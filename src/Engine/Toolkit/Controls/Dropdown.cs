namespace Vantor.Engine;

/// <summary>Lets the player choose one of several options from a list. In the skin, the list contains a cell with a button and a label.</summary>
[ForContent]
public sealed class Dropdown : Control, IPointerClick, ISubmit
{
    /// <summary>Sorting order of the open list, which is above everything else.</summary>
    private const int _listOrder = 30000;

    /// <summary>The list of options, visible while the player chooses.</summary>
    public SceneObject? List;

    /// <summary>The template of an option's cell, inside the list.</summary>
    public SceneObject? Cell;

    [Saved] private Label? _caption;
    [Saved] private int _value;
    [Saved] private List<string> _options = [];

    private readonly List<SceneObject> _cells = [];

    /// <summary>Invisible button that fills the screen behind the open list and closes the list; null while the list is closed.</summary>
    private SceneObject? _cover;

    /// <summary>Raised with the option's index when another option is chosen, also by code.</summary>
    public Listeners<int> Changed { get; } = new();

    /// <summary>Raised with the option's index when the player chooses an option, even the current one.</summary>
    public Listeners<int> Chosen { get; } = new();

    /// <summary>Optional label that shows the chosen option.</summary>
    public Label? Caption
    {
        get => _caption;
        set
        {
            _caption = value;
            UpdateCaption();
        }
    }

    public IReadOnlyList<string> Options => _options;

    /// <summary>Index of the chosen option. Setting another index raises <see cref="Changed"/>.</summary>
    public int Value
    {
        get => _value;
        set
        {
            var former = _value;
            SetQuietly(value);
            if (_value != former)
            {
                Changed.Invoke(_value);
            }
        }
    }

    public bool IsOpen => _cover != null;

    /// <summary>Replaces the options and closes the list. Keeps the chosen index if possible, and doesn't raise <see cref="Changed"/>.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        Close();
        _options = [.. options];
        if (_options.Count == 0 && _caption != null)
        {
            _caption.Text = "";
        }
        SetQuietly(_value);
    }

    /// <summary>Sets the chosen option without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(int value)
    {
        _value = Math.Clamp(value, 0, Math.Max(_options.Count - 1, 0));
        UpdateCaption();
    }

    public void Open()
    {
        if (IsOpen || _options.Count == 0 || List == null || Cell == null || !IsInteractable)
        {
            return;
        }
        Cell.SetActive(false);
        SetSortingOrder(List, _listOrder);
        List.SetActive(true);
        for (var i = 0; i < _options.Count; i++)
        {
            _cells.Add(MakeCell(Cell, i));
        }
        _cover = MakeCover();
    }

    public void Close()
    {
        foreach (var cell in _cells)
        {
            Destroy(cell);
        }
        _cells.Clear();
        Destroy(_cover);
        _cover = null;
        if (List != null)
        {
            List.SetActive(false);
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Open();

    void ISubmit.OnSubmit(PointerEvent pointer) => Open();

    protected override void Activated() => UpdateCaption();

    protected override void Deactivated() => Close();

    private SceneObject MakeCell(SceneObject template, int option)
    {
        var cell = SceneObject.Instantiate(template, template.Transform.Parent);
        cell.SetActive(true);
        var label = cell.GetComponentInChildren<Label>();
        if (label != null)
        {
            label.Text = _options[option];
        }
        var button = cell.GetComponentInChildren<Button>();
        if (button != null)
        {
            button.Clicked.Add(() => Choose(option));
        }
        return cell;
    }

    private void Choose(int option)
    {
        Close();
        Value = option;
        Chosen.Invoke(option);
    }

    /// <summary>Creates the <see cref="_cover"/>. Returns null if the dropdown isn't in a canvas.</summary>
    private SceneObject? MakeCover()
    {
        var canvas = Canvas.FindRoot(Transform);
        if (canvas == null)
        {
            return null;
        }
        var element = new RectTransform();
        var cover = new SceneObject("DropdownCover", element, canvas.Transform);
        element.Stretch();
        cover.AddComponent<Image>().Color = Color.Clear;
        cover.AddComponent<Button>().Clicked.Add(Close);
        SetSortingOrder(cover, _listOrder - 1);
        return cover;
    }

    private static void SetSortingOrder(SceneObject target, int order)
    {
        var canvas = target.GetComponent<Canvas>();
        if (canvas == null)
        {
            canvas = target.AddComponent<Canvas>();
        }
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, order);
    }

    private void UpdateCaption()
    {
        if (_caption != null && _value < _options.Count)
        {
            _caption.Text = _options[_value];
        }
    }
}
