/*
 * One shared instance that takes the score events of a run, next to the factors for distance, 10,
 * and combo, 200.
 */
namespace Sorvik.Game;

public sealed class ScoreManager
{
    public const float DISTANCE_MUL = 10;
    public const float COMBO_MUL = 200;

    public static readonly ScoreManager Instance = new();

    public void OnDistanceTaken(float dist) { }
    public void Update() { }
    public void OnCollided() { }
    public void OnComboLost(int combo, int score) { }
}
