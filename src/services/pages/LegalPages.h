#pragma once

namespace Tarnwick {

class ITextHandler;

// What the player agrees to, as pages within the program in his language.
namespace LegalPages {

void ShowTerms(ITextHandler& texts);
void ShowPrivacy(ITextHandler& texts);

}

}
