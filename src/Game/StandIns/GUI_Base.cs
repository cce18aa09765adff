using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_Base : Component;
