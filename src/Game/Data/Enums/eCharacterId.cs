namespace Sorvik.Game;

/// <summary>The characters of the story dialogues and of the garage.</summary>
public enum eCharacterId
{
    me = 0,
    character1 = 1,
    character2 = 2,
    character3 = 3,
    max = 4,
}
