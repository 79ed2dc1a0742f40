namespace Vantor.UI;

/// <summary>Copies an animated value to the material of its image every frame.</summary>
[ForContent]
public sealed class UI_MtAniCtrl : Component
{
    private static readonly PropertyId _value = "_Ani";

    public float AniValue;

    private Material? ImageMt;

    protected override void Started() => ImageMt = GetComponent<Image>()!.Material;

    protected override void LateFrame()
    {
        if (ImageMt != null)
        {
            ImageMt.SetFloat(_value, AniValue);
        }
    }
}
