namespace Vantor.UI.Main.BuildingButton;

/// <summary>A function of a building, at home or on the guild's territory: its picture and name, and a red dot while something waits there.</summary>
public sealed class BuildingFunctionButton_Guild_Func : Component
{
    /// <summary>With the number of the function.</summary>
    public event Action<int>? OnFunctButtonClick;

    /// <summary>From 1.</summary>
    public int FuncId { get; set; }

    public void Show(Sprite? picture, string name, bool hasNews)
    {
        Find("Image_Func").GetComponent<Image>()!.Sprite = picture;
        Find("Text").GetComponent<Label>()!.Text = name;
        Find("Image_Red").SetActive(hasNews);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnFunctButtonClick?.Invoke(FuncId));

    private SceneObject Find(string part) => Transform.Find($"GO_Content/{part}")!.Owner;
}
