namespace Vantor.Battle.Widgets;

/// <summary>Tells the shader of the bar on the same object what to show, and how large the bar is.</summary>
public sealed class SliderBarRender : Component
{
    public Vector2 localScale = Vector2.One;

    private readonly PropertyBlock matBlock = new();

    public void SetPropertyBlock(string key, float value)
    {
        var render = GetComponent<Renderer>()!;
        render.GetPropertyBlock(matBlock);
        matBlock.SetFloat(key, value);
        render.SetPropertyBlock(matBlock);
    }

    protected override void Activated()
    {
        SetPropertyBlock("_ScaleX", Transform.WorldScale.X * localScale.X);
        SetPropertyBlock("_ScaleY", Transform.WorldScale.Y * localScale.Y);
    }
}
