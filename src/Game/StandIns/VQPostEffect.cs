using Sorvik.Engine;

namespace Sorvik.Game;

public class VQPostEffect : Component
{
    public static VQPostEffect? instance;

    public bool Enable_SimpleOverlay;

    public static Texture? LoadLUT(string path) => null;
    public void ChangeLUTTexture(Texture? newTex, float newContribution, float duration) { }
}
