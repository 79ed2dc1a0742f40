namespace Vantor.UI.Main.BuildingButton;

/// <summary>The button for a function of a building, on the player's island or on the guild's territory.</summary>
public sealed class BuildingFunctionButton_Guild_Func : Component
{
    /// <summary>Raised when the button is clicked; the argument is <see cref="FuncId"/>.</summary>
    public event Action<int>? OnFunctButtonClick;

    /// <summary>Number of the function within its building, from 1.</summary>
    public int FuncId { get; set; }

    public void Show(Sprite? picture, string name, bool hasNews)
    {
        Find("Image_Func").GetComponent<Image>()!.Sprite = picture;
        Find("Text").GetComponent<Label>()!.Text = name;
        Owner.GetOrAddComponent<RedDots>().ShowWhile(Find("Image_Red"), () => hasNews);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnFunctButtonClick?.Invoke(FuncId));

    private SceneObject Find(string name) => Transform.Find($"GO_Content/{name}")!.Owner;
}
